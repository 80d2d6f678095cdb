/*
 * Draws one emblem: name, level, picture, stars, and a cell for each stone at the place that its
 * socket names. Show is called again on each refresh, so loadStones reuses the cells it has,
 * clones the first child when it needs more, and switches spare ones off. The tabs reach the
 * visible cells through Stones to mark a selection or a red point.
 */
using Engine.UI;

/// <summary>An emblem with its stars and its stones, which a line joins when all are active.</summary>
public sealed class EmblemFace : Component
{
    /// <summary>
    /// Whole stars only: level 35 shows three, level 9 none.
    /// </summary>
    const int levelsPerStar = 10;

    [Child("name")] readonly Label lblName = null!;
    [Child("lv")] readonly Label lblLevel = null!;
    [Child("emblem")] readonly Picture picture = null!;
    [Child("gd")] readonly Grid gdMiddle = null!;
    [Child("line")] readonly UILineRender line = null!;
    [Child("stones")] readonly Node tranStones = null!;

    /// <summary>
    /// It only grows. A cell's place here is the stone's place in the module's list, not the
    /// stone's index.
    /// </summary>
    readonly List<GodWeaponSkillItem> stoneList = [];

    public bool ShowsLine { set => line.Node.Active = value; }

    /// <summary>The cells of the shown emblem's stones.</summary>
    public IEnumerable<GodWeaponSkillItem> Stones => stoneList.Where(cell => cell.Node.Active);

    public void Show(EmblemPrototype row, bool active, EnumEmblemUIType uiType)
    {
        lblName.Text = row.ColouredName();
        lblLevel.Text = Lang.GrowthLevel.With(row.Level);
        picture.Texture = AssetBundleManager.Instance.LoadUITexture(row.Icon);
        UIUtility.SetIconColor(picture, active ? EnumIconColor.Normal : EnumIconColor.Gray);
        ShowStars(row.Level / levelsPerStar);
        loadStones(row, uiType);
    }

    void loadStones(EmblemPrototype row, EnumEmblemUIType uiType)
    {
        var stones = EmblemModule.Instance.StonesOf(row.GroupId);
        while (stoneList.Count < stones.Count) stoneList.Add(tranStones.AddChild(tranStones.Children[0]).Get<GodWeaponSkillItem>()!);
        // After an emblem with six stones, one with four leaves cells 4 and 5 switched off, and
        // Stones skips them.
        foreach (var (place, cell) in stoneList.Index()) cell.Node.Active = place < stones.Count;
        line.Init(getStonesActiveCount(stones), row.Quality);
        foreach (var (place, stone) in stones.Index())
        {
            var cell = stoneList[place];
            (cell.Node.Name, cell.Node.LocalPosition) = ($"{stone.Index}", stone.Socket.Position);
            cell.Refresh(stone, row.GroupId, uiType);
            line.SetPositionByIndex(place, stone.Socket.Position);
        }
    }

    /// <summary>All of them or none: the line has no gaps.</summary>
    static int getStonesActiveCount(List<EmblemStone> stones) => stones.TrueForAll(stone => stone.IsActive) ? stones.Count : 0;

    void ShowStars(int count)
    {
        gdMiddle.Show(Enumerable.Range(0, count), static (Sprite _, int _) => { });
        // Keeps the row centred by moving it left half a cell for each star after the first: three
        // stars of width 20 start at -20.
        gdMiddle.Node.LocalPosition = gdMiddle.Node.LocalPosition with { X = (1 - count) * gdMiddle.CellWidth / 2 };
    }
}
