/// <summary>Into a dungeon and out of it.</summary>
public sealed partial class MapTransferManager
{
    static int CurrentDungeonId => ModuleHelper.dungeonModule?.CurrentDungeonId ?? 0;

    /// <param name="action">Gets true after the entry, or false at once when the player is there already.</param>
    /// <param name="showTip">Asks before another dungeon is left.</param>
    public void EnterDungeon(int id, Action<bool>? action, bool showTip)
    {
        if (id < 1) LogCtrl.Error("EnterDungeon Id  Is Error " + id);
        else if (id == CurrentDungeonId) action?.Invoke(false);
        else if (!ShowDungeonExitTips(showTip, Retry))
            EnterInstance(SceneMapPrototype.Of(DungeonPrototype.Of(id)?.SceneId ?? 0), Enter, action);

        void Enter() => DungeonModule.SendDungeonEnter(id, DungeonModule.Enter);

        void Retry(bool goOn)
        {
            if (goOn) EnterDungeon(id, action, showTip);
        }
    }

    /// <summary>Leaves the dungeon if the player agrees; one that is over needs no question. False when he is in none.</summary>
    /// <param name="answer">Runs when he has come out.</param>
    public bool ShowDungeonExitTips(bool showTip, Action<bool>? answer)
    {
        if (CurrentDungeonId < 1) return false;
        if (UserDungeonGuideManager.Instance.IsInGuideDungeon())
        {
            MessageTipsManager.ShowMessage(LangStringDefine.CannotLeaveInFight);       // there would be no way back
            return true;
        }
        string text = TeamModule.Instance.IsInTeam && SceneParamManager.Instance.CurrentPrototype is { IfMessageId: not 0 } scene
            ? scene.ifMessage : Lang.Dungeon_Exit_Confirm;
        AskToLeave(text, showTip, ExitDungeon, answer);
        return true;
    }

    static void ExitDungeon() => DungeonModule.SendDungeonEnter(CurrentDungeonId, DungeonModule.Leave);
}
