/*
 * Keeps the chosen target in targetID, builds the level wheels from it and, on confirming, hands
 * target, level range and match toggle to Team. OnEnabled fills the wheels first, then the target
 * tree. Choices arrive as TEAM_TARGET_CHANGE notifications, which set targetID, refill the wheels
 * and preset the toggle. Confirming therefore depends on such a notification having come first.
 */
using Engine.UI;

/// <summary>Lets the captain choose the team's target, the levels that he accepts, and whether to match at once.</summary>
public sealed class TeamTargetChangeUI : TeamSubPanel
{
    const int levelStep = 10;

    [Child("TeamTargetList")] readonly TeamTargetTree targets = null!;
    [Child("Panel_LevelLeft")] readonly LevelWheel minLevelWheel = null!;
    [Child("Panel_LevelRight")] readonly LevelWheel maxLevelWheel = null!;
    [Child("Toggle_Match")] readonly Toggle toggle_Match = null!;
    [Child("Button_Confirm")] readonly Node button_Confirm = null!;

    public int targetID { get; private set; } = TeamGroupCell.NoChoice;

    /// <summary>The target's lowest level, then every tenth up to its highest. Without a target, every tenth above the player's.</summary>
    static int[] LevelsOf(TeamTargetPrototype? target)
    {
        // Whole division drops the remainder: limits of 25 and 65 give the tenths 10 to 60, and
        // the list becomes 25, 30, 40, 50, 60.
        var tenths = Enumerable.Range(1, (target?.maxLimit ?? TeamModule.HighestLevel) / levelStep).Select(static n => n * levelStep);
        return target is null
            ? [.. tenths.Where(static level => level > EntityManager.User?.level)]
            : [target.levelLimit, .. tenths.Where(level => level > target.levelLimit)];
    }

    protected override void OnWake()
    {
        button_Confirm.OnClick(ButtonOnClick_Confirm);
        toggle_Match.Changed += OnToggleMatchChange;
        this.Listen(NotificationNames.TEAM_TARGET_CHANGE, TeamTargetChange);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        RefreshTeamTargetLevelList();
        targets.RefreshTeamTargetList(Team.TakeTargetData() ?? Team.TargetID);
    }

    static void OnToggleMatchChange(Toggle toggle)
    {
        // A toggle that is off passes at once, so setting it back below can't show the message
        // twice, even if that raises Changed again.
        if (!toggle.Value || !Team.IsFull) return;
        MessageTipsManager.ShowMessage(LangStringDefine.Team_TeamFullCantMatch);
        toggle.Value = false;
    }

    void TeamTargetChange(Notification change)
    {
        // A hidden panel ignores the notification and keeps its former targetID.
        if (!Node.ActiveInTree || change.Content is not int target) return;
        targetID = target;
        RefreshTeamTargetLevelList();
        toggle_Match.Value = targetID != TeamModule.NoTarget && !Team.IsFull;
    }

    void RefreshTeamTargetLevelList()
    {
        int[] levels = LevelsOf(targetID == TeamGroupCell.NoChoice ? null : TeamTargetPrototype.Of(targetID));
        minLevelWheel.Show(levels, 0);
        maxLevelWheel.Show(levels, levels.Length - 1);
    }

    void ButtonOnClick_Confirm()
    {
        if (targetID == TeamGroupCell.NoChoice)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Team_ChoiceCorrectTarget);
            return;
        }
        var (left, right) = (minLevelWheel.Value, maxLevelWheel.Value);
        // The wheels turn independently, so left at 60 and right at 30 still means 30 to 60.
        var (minLevel, maxLevel) = (Math.Min(left, right), Math.Max(left, right));
        LogCtrl.Info($"maxLevel = {maxLevel}, minLevel = {minLevel}, targetID = {targetID}");
        // The team may have filled since the toggle was set, so this is tested again.
        Team.SendUpdateTeamTarget(maxLevel, minLevel, targetID, toggle_Match.Value && !Team.IsFull);
        Hide();
    }
}
