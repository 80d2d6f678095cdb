using Engine.UI;

/// <summary>The pages of the contest's window.</summary>
public enum EnumWarGroupFightUIType { None, Fight, Reward }

/// <summary>The lobby of the groups' contest: a boss to turn round, beside the rankings or their rewards.</summary>
public sealed class WarGroupFightUI : WindowUI
{
    [Child("moneyGrid")] readonly Grid moneyGrid = null!;
    [Child("Fight_Toggle")] readonly Toggle fightToggle = null!;
    [Child("Reward_Toggle")] readonly Toggle rewardToggle = null!;
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("roleParent")] readonly ModelView model = null!;
    [Child("bossName")] readonly Label bossName = null!;
    [Child("info")] readonly Button info = null!;

    /// <summary>The boss that is shown.</summary>
    public int LastPrototypeId { get; private set; }

    public static GroupFightPrototype? TodaysBoss => GroupFightPrototype.Of(TimeManager.Instance.CurrentTimeWithTimezone.DayOfWeek);

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(moneyGrid, UIType);
        info.OnClick(() => CharacterHelp.ShowHelpNote(LangStringDefine.ContestHelpTitle, LangStringDefine.ContestHelp));
        LoadBoss(TodaysBoss);
        pages.Add<WarGroupFightPanel>(fightToggle, index: (int)EnumWarGroupFightUIType.Fight);
        pages.Add<WarGroupFightRewardPanel>(rewardToggle, index: (int)EnumWarGroupFightUIType.Reward);
        bool asksForRewards = Param(0, otherwise: 0) == (int)EnumWarGroupFightUIType.Reward;
        pages.Show((int)(asksForRewards ? EnumWarGroupFightUIType.Reward : EnumWarGroupFightUIType.Fight));
    }

    public void LoadBoss(GroupFightPrototype? row)
    {
        if (row is null || row.PrototypeId == LastPrototypeId) return;
        LastPrototypeId = row.PrototypeId;
        if (row.Boss is not { } boss) return;
        bossName.Text = boss.Name;
        if (model.Show(boss.ModelName) is { } figure) (figure.LocalPosition, figure.LocalScale) = (row.Position, row.Scale);
    }
}
