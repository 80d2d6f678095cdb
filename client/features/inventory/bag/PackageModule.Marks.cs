/// <summary>The marks on new stacks. Each lasts for one look into the bag.</summary>
public sealed partial class PackageModule
{
    readonly List<ItemSimpleInfo> simpleInfos = [];

    public bool IsNewItem(int gid) => MarkAt(gid) is not null;

    public bool RemoveNewItem(int gid) => MarkAt(gid) is { } mark && simpleInfos.Remove(mark);

    /// <summary>The bag's page has been made anew.</summary>
    public void RefreshItemNew() => simpleInfos.RemoveAll(static mark => ++mark.OpenNum > 1);

    public static bool PackageIsOpen() => Screens.GetUIObject(EnumUIType.CharacterUI)?.GetBelow<PackageUI>() is not null;

    void AddNewItem(BackpackInfo info, EnumRefreshType type)
    {
        if (type != EnumRefreshType.Add || PackageItem.IsMovedOnly(info)) return;
        RemoveNewItem(info.Gid);
        simpleInfos.Add(new(info.Gid, PackageIsOpen() ? 1 : 0));
    }

    ItemSimpleInfo? MarkAt(int gid)
    {
        foreach (var mark in simpleInfos)
            if (mark.Gid == gid) return mark;
        return null;
    }
}
