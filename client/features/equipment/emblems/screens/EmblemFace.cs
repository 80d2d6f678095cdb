using Engine.UI;

/// <summary>An emblem with its stars and its stones, which a line joins when all are active.</summary>
public sealed class EmblemFace : Component
{
    const int levelsPerStar = 10;

    [Child("emblemName")] readonly Label lblName = null!;
    [Child("lv")] readonly Label lblLevel = null!;
    [Child("emblem")] readonly Picture picture = null!;
    [Child("stars")] readonly Grid gdMiddle = null!;
    [Child("line")] readonly UILineRender line = null!;
    [Child("stones")] readonly Node tranStones = null!;

    readonly List<GodWeaponSkillItem> stoneList = [];
    List<EmblemStone> stones = [];

    public bool ShowsLine { set => line.Node.Active = value; }

    /// <param name="selected">The index of the chosen stone; 0 for none.</param>
    public void Show(EmblemPrototype row, bool active, int selected, Action<EmblemStone> clicked)
    {
        lblName.Text = row.ColouredName();
        lblLevel.Text = LangStringDefine.GetString(LangStringDefine.GrowthLevel, row.Level);
        picture.Texture = AssetBundleManager.Instance.LoadUITexture(row.Icon);
        UIUtility.SetIconColor(picture, active ? EnumIconColor.Normal : EnumIconColor.Gray);
        ShowStars(row.Level / levelsPerStar);

        stones = EmblemModule.Instance.StonesOf(row.GroupId);
        while (stoneList.Count < stones.Count) stoneList.Add(tranStones.AddChild(tranStones.Children[0]).Get<GodWeaponSkillItem>()!);
        foreach (var (place, cell) in stoneList.Index()) cell.Node.Active = place < stones.Count;
        line.Init(stones.TrueForAll(stone => stone.IsActive) ? stones.Count : 0, row.Quality);
        foreach (var (place, stone) in stones.Index())
        {
            var cell = stoneList[place];
            (cell.Node.Name, cell.Node.LocalPosition) = ($"{stone.Index}", stone.Socket.Position);
            ShowStone(cell, stone, active);
            cell.Selected = stone.Index == selected;
            cell.OnClick(() => clicked(stone));
            line.SetPositionByIndex(place, stone.Socket.Position);
        }
    }

    public void ShowRedPoints(Predicate<EmblemStone> isLit)
    {
        foreach (var (place, stone) in stones.Index()) stoneList[place].ShowRedPoint(isLit(stone));
    }

    void ShowStars(int count)
    {
        gdMiddle.Show(Enumerable.Range(0, count), static (Sprite _, int _) => { });
        gdMiddle.Node.LocalPosition = gdMiddle.Node.LocalPosition with { X = (1 - count) * gdMiddle.CellWidth / 2 };
    }

    static void ShowStone(GodWeaponSkillItem cell, EmblemStone stone, bool emblemIsActive)
    {
        var item = EmblemStone.ItemOf(stone.Stage.Cost);
        string colour = SystemPrototype.GetColorStringByQuality(item?.Quality ?? 1);
        string levels = LangStringDefine.GetString(LangStringDefine.StoneLevels, colour, stone.Strength.Level, stone.Stage.Level);
        cell.Show(item?.Icon ?? "", stone.IsActive ? levels : "", grey: !stone.IsActive, invites: emblemIsActive && !stone.IsActive);
    }
}
