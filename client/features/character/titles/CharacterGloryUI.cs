/// <summary>The titles, to wear and to take off. It stays with its category while the window is open.</summary>
[Control("Character_Glory")]
public sealed class CharacterGloryUI : GloryPage
{
    public CharacterGloryUI() : base(NotificationNames.GLORY_REFRESH_REDPOINT) => SelectType = 1;

    protected override IEnumerable<KeyValuePair<int, string>> Categories => GloryPrototype.TypeNameList;

    protected override bool HasRedPoint(int type) => TitleManager.Instance.HasNew(type);

    protected override void ShowRows() => Show(TitleManager.Instance.GetShowGloryDataList(SelectType));

    protected override void OnRowSelected(GloryPrototypeGroup.GloryData data)
    {
        if (!data.obtain) return;
        TitleManager.Instance.RemoveFromNewGet(data.config.Type, data.config.GroupId);
        Refresh();
    }
}
