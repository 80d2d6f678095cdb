/// <summary>The page of the skill window on which a member learns what his war group teaches.</summary>
public sealed class WarGroupLearnSkillUI : ShownPage
{
    [Child("skillScrollView")] readonly CellList _skillIconListView = null!;
    [Child("learnNode")] readonly WarGroupLearnSkillDetail _detailUI = null!;

    List<WarGroupSkillPrototype> shown = [];

    int ChosenSlot => shown.ElementAtOrDefault(_skillIconListView.SelectedIndex)?.pos ?? 0;

    protected override void OnWake()
    {
        ListenWhileShown(NotificationNames.WARGROUP_UI_LEARNSKILL_REFRESH, RefreshNotify);
        string[] changes =
            [NotificationNames.REFRESH_USER_MONEY, NotificationNames.REFRESH_PACKAGE_ALL_ITEM, NotificationNames.WARGROUP_UI_SETSKILL_REFRESH];
        foreach (string change in changes)
            ListenWhileShown(change, _ => RefreshSkillList(ChosenSlot));
    }

    protected override void OnShown() => RefreshSkillList(0);

    void RefreshNotify(Notification notify)
    {
        RefreshSkillList(0);
        int learnt = shown.FindIndex(row => row.PrototypeId.Equals(notify.Content));
        if (learnt < 0) return;
        _skillIconListView.Choose(learnt);
        _skillIconListView.CellAt(learnt)?.Get<SkillIconItem>()?.ShowAddExpEffect();
    }

    /// <param name="slot">The skill to choose, wherever it stands now; 0 for the first of the list.</param>
    void RefreshSkillList(int slot)
    {
        WarGroupManager.Instance.CheckSkillRedPoint();
        shown = WarGroupManager.Instance.GetShowSkillList();
        _skillIconListView.Show(shown, _detailUI.RefreshDetail);
        _skillIconListView.Choose(Math.Max(0, shown.FindIndex(row => row.pos == slot)));
    }
}
