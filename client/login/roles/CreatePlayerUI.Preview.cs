/*
 * Shows the outfits of the chosen profession row in a grid and stands a figure wearing the picked
 * one in the scene. RefreshPrivew picks the first outfit, and each click comes back through
 * OnPriviewButtonClick, which redraws the grid and hands over to CreateModel. That hides the old
 * figure and then wakes a cached one or builds a new one, so going back to an outfit loads nothing
 * twice.
 */
using Engine.UI;

/// <summary>The outfits to look at, and the figure that wears them.</summary>
public sealed partial class CreatePlayerUI
{
    [Child("previewList")] readonly Grid _priviewGrid = null!;

    /// <summary>
    /// Indexed by equipment quality: 0 gives slot_empty, 4 gives slot_orange.
    /// </summary>
    static readonly string[] frames = ["slot_empty", "slot_white", "slot_blue", "slot_purple", "slot_orange", "slot_gold", "slot_green"];

    /// <summary>By row and outfit; made once, one at most is shown.</summary>
    readonly Dictionary<(int Row, int Outfit), RolePreview> _cachePlayerList = [];

    RolePreview? _curEntity;
    int selectProtoId, selectPrivewId;

    void RefreshPrivew(ProfessionChoicePrototype row)
    {
        _priviewGrid.Node.Active = row.previewList.Count > 0;
        if (row.previewList is [var first, ..]) OnPriviewButtonClick(row, first);
    }

    void OnPriviewButtonClick(ProfessionChoicePrototype row, ProfessionChoicePrototype.Preview chosen)
    {
        // The whole grid is filled again on each click, because the Select mark of every slot
        // depends on which outfit is chosen.
        _priviewGrid.Show(row.previewList, (Widget slot, ProfessionChoicePrototype.Preview preview) =>
        {
            Utilities.SetItemIcon(slot.Node.Find("Icon")?.Get<Picture>(), preview.GetIcon(), false);
            // An outfit without an equipment row counts as quality 0; a quality of 7 or more
            // leaves the frame's sprite as it is.
            int quality = EquipPrototype.Of(preview.GetId())?.Quality ?? 0;
            if (slot.Node.Find("Quality")?.Get<Sprite>() is { } frame && quality < frames.Length) frame.SpriteName = frames[quality];
            ObjectCommon.SetObjActive(slot.Node.Find("Select"), preview == chosen);
        }, preview => OnPriviewButtonClick(row, preview));
        CreateModel(row, chosen);
    }

    void CreateModel(ProfessionChoicePrototype row, ProfessionChoicePrototype.Preview preview)
    {
        var wanted = (row.PrototypeId, preview.GetId());
        // Choosing the same outfit again must not restart the figure's show.
        if ((selectProtoId, selectPrivewId) == wanted) return;
        (selectProtoId, selectPrivewId) = wanted;
        _curEntity?.Show(false);
        // On a miss this sets _curEntity to null, so the old figure has to be hidden before it.
        if (_cachePlayerList.TryGetValue(wanted, out _curEntity))
        {
            _curEntity.Show(true);
            return;
        }
        var outfit = new ChangeEquipInfo();
        preview.GetEqiupInfo(outfit);
        _cachePlayerList[wanted] = _curEntity = new RolePreview(row, outfit, showsSkill: true);
    }

    void ReleaseFigures()
    {
        foreach (var figure in _cachePlayerList.Values) figure.Remove();
        _cachePlayerList.Clear();
    }
}
