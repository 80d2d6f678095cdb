/*
 * Carries a change of name from the check through the question to the message for the server. The
 * price is read from the system settings at each use, and the window shows the same one.
 */
using Engine.UI;

/// <summary>Another name for the character.</summary>
public sealed partial class CharacterHelp
{
    public static GameReward? RenameCost =>
        GameReward.ConvertRewardBind(SystemPrototype.GetStringParam((int)EnumSystemIntParam.ChangeNameCost));

    /// <summary>Tells the player when it is empty.</summary>
    public static bool CheckPlayerIsAvailable(string name)
    {
        if (name == "") MessageTipsManager.ShowMessage(LangStringDefine.Name_Length_12);
        return name != "";
    }

    /// <summary>Asks the player first.</summary>
    public static void ChangePlayerName(string name)
    {
        // An empty name gets a message; a missing player or an unchanged name ends it silently.
        if (!CheckPlayerIsAvailable(name) || EntityManager.User is not { } user || name == user.entityName) return;
        string question = Lang.Character_Change_NameTip.With(Markup.Literal(name));
        Question.Ask(question, () =>
        {
            // Checked only after the answer, against what the player owns by then.
            if (CostRewardHelper.IsCostEnough(RenameCost, showMessage: true)) CharacterModule.SendMsgCGPlayerRenameMsg(user.entityId, name);
        });
    }
}
