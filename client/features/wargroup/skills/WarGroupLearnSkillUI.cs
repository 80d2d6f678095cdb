/// <summary>The page of the skill window on which a member learns what his war group teaches.</summary>
public sealed class WarGroupLearnSkillUI : ShownPage
{
    [Child("skillScrollView")] readonly CellList _skillIconListView = null!;
    [Child("learnNode")] readonly WarGroupLearnSkillDetail _detailUI = null!;

    List<WarGroupSkillPrototype> shown = [];

    protected override void OnWake()
    {
        ListenWhileShown(NotificationNames.WARGROUP_UI_LEARNSKILL_REFRESH, RefreshNotify);
        foreach (string change in (string[])[NotificationNames.REFRESH_USER_MONEY, NotificationNames.REFRESH_PACKAGE_ALL_ITEM])
            ListenWhileShown(change, _ => RefreshSkillList(_skillIconListView.SelectedIndex));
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

    void RefreshSkillList(int selected)
    {
        WarGroupManager.Instance.CheckSkillRedPoint();
        shown = WarGroupManager.Instance.GetShowSkillList();
        _skillIconListView.Show(shown, _detailUI.RefreshDetail);
        _skillIconListView.Choose(selected);
    }
}
