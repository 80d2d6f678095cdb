/// <summary>Asks for another name, and for all that can be seen of another player.</summary>
public sealed class CharacterModule : BaseObject, IServerMessage
{
    public static void SendMsgCGPlayerRenameMsg(long playerId, string name) =>
        Send(new CGPlayerRenameMsg { PlayerID = playerId, NewName = name });

    /// <summary>The answer opens that player's window.</summary>
    public static void SendMsgCGViewOtherPlayerMsg(long playerId)
    {
        if (!EntityManager.IsUser(playerId)) Send(new CGViewOtherPlayerMsg { PlayerID = playerId });
    }

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCPlayerRenameResult>(HandleGCPlayerRenameResult);
        NetManager.Instance.Register<GCViewOtherPlayerResult>(HandleGCViewOtherPlayerResult);
    }

    /// <summary>The name itself comes with the player's next record.</summary>
    static void HandleGCPlayerRenameResult(GCPlayerRenameResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        MessageTipsManager.ShowMessage(LangStringDefine.Character_Change_Name);
        Screens.CloseMutexUI(EnumUIType.Panel_ChangeNameUI);
    }

    static void HandleGCViewOtherPlayerResult(GCViewOtherPlayerResult result) => CharacterHelp.OpenOtherCharacter(result);
}
