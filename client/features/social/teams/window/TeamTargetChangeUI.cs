using Engine.UI;

/// <summary>Lets the captain choose the team's target, the levels that he accepts, and whether to match at once.</summary>
public sealed class TeamTargetChangeUI : TeamSubPanel
{
    const int levelStep = 10;

    [Child("TeamTargetList")] readonly TeamTargetTree targets = null!;
    [Child("Panel_LevelLeft")] readonly LevelWheel lowest = null!;
    [Child("Panel_LevelRight")] readonly LevelWheel highest = null!;
    [Child("Toggle_Match")] readonly Toggle toggle_Match = null!;
    [Child("Button_Confirm")] readonly Node button_Confirm = null!;

    /// <summary>The target's lowest level, then every tenth up to its highest.</summary>
    public static int[] LevelsOf(TeamTargetPrototype target) =>
        [.. Enumerable.Range(target.levelLimit, Math.Max(1, target.maxLimit - target.levelLimit + 1))
            .Where(level => level == target.levelLimit || level % levelStep == 0)];

    protected override void OnWake()
    {
        Children.Bind(lowest, lowest.Node);     // the wheels wake after this panel has first filled them
        Children.Bind(highest, highest.Node);
        button_Confirm.OnClick(Confirm);
        toggle_Match.Changed += OnToggleMatchChange;
        this.Listen(NotificationNames.TEAM_TARGET_CHANGE, TeamTargetChange);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        targets.Show(Team.TakeTargetData() ?? Team.TargetID);
    }

    static void OnToggleMatchChange(Toggle toggle)
    {
        if (!toggle.Value || !Team.IsFull) return;
        MessageTipsManager.ShowMessage(LangStringDefine.Team_TeamFullCantMatch);
        toggle.Value = false;
    }

    void TeamTargetChange()
    {
        if (!Node.ActiveInTree || targets.Chosen is not { } target) return;
        int[] levels = LevelsOf(target);
        lowest.Show(levels, 0);
        highest.Show(levels, levels.Length - 1);
        toggle_Match.Value = target.PrototypeId != TeamModule.NoTarget && !Team.IsFull;
    }

    void Confirm()
    {
        if (targets.Chosen is not { } target)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Team_ChoiceCorrectTarget);
            return;
        }
        var (least, most) = (Math.Min(lowest.Value, highest.Value), Math.Max(lowest.Value, highest.Value));
        Team.SendUpdateTeamTarget(most, least, target.PrototypeId, toggle_Match.Value && !Team.IsFull);
        Hide();
    }
}
