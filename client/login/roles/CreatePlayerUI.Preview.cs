using Engine.UI;

/// <summary>The outfits to look at, and the figure that wears them.</summary>
public sealed partial class CreatePlayerUI
{
    [Child("previewList")] readonly Grid priviewGrid = null!;

    static readonly string[] frames = ["slot_empty", "slot_white", "slot_blue", "slot_purple", "slot_orange", "slot_gold", "slot_green"];

    /// <summary>By row and outfit; made once, one at most is shown.</summary>
    readonly Dictionary<(int Row, int Outfit), RolePreview> figures = [];

    (int Row, int Outfit) shown;

    void RefreshPrivew(ProfessionChoicePrototype row)
    {
        priviewGrid.Node.Active = row.previewList.Count > 0;
        if (row.previewList is [var first, ..]) Choose(row, first);
    }

    void Choose(ProfessionChoicePrototype row, ProfessionChoicePrototype.Preview chosen)
    {
        priviewGrid.Show(row.previewList, (Widget slot, ProfessionChoicePrototype.Preview preview) =>
        {
            Utilities.SetItemIcon(slot.Node.Find("Icon")?.Get<Picture>(), preview.GetIcon(), false);
            int quality = PrototypeManager.Instance.GetPrototype<EquipPrototype>(preview.GetId())?.Quality ?? 0;
            if (slot.Node.Find("Quality")?.Get<Sprite>() is { } frame && quality < frames.Length) frame.SpriteName = frames[quality];
            ObjectCommon.SetObjActive(slot.Node.Find("Select"), preview == chosen);
        }, preview => Choose(row, preview));
        CreateModel(row, chosen);
    }

    void CreateModel(ProfessionChoicePrototype row, ProfessionChoicePrototype.Preview preview)
    {
        var wanted = (row.PrototypeId, preview.GetId());
        if (shown == wanted) return;
        if (figures.TryGetValue(shown, out var before)) before.Show(false);
        shown = wanted;
        if (figures.TryGetValue(wanted, out var known))
        {
            known.Show(true);
            return;
        }
        var outfit = new ChangeEquipInfo();
        preview.GetEqiupInfo(outfit);
        figures.Add(wanted, new RolePreview(row, outfit, showsSkill: true));
    }

    void ReleaseFigures()
    {
        foreach (var figure in figures.Values) figure.Remove();
        figures.Clear();
    }
}
