using Engine.UI;

/// <summary>A part of the equipment that has holes, with the piece that is worn there.</summary>
public sealed class GemSlotItem : Component, ICell<int>
{
    [Child("face")] readonly FramedIcon face = null!;
    [Child("name")] readonly Label lblName = null!;

    int nativeSlotId;

    public static EquipPrototype? WornOn(int part) => EquipModule.Instance.GetPartEquip((EnumEquipPartType)part).Row();

    /// <summary>That of its piece, else its own.</summary>
    public static string NameOf(int part) => WornOn(part)?.ColouredName() ?? GemModule.Instance.HolesOf(part)[0].Hole.EquipTypeName;

    public void Show(int part)
    {
        nativeSlotId = part;
        lblName.Text = NameOf(part);
        if (WornOn(part) is { } piece) face.Show(piece);
        else face.ShowEmpty(hint: AssetBundleManager.Instance.GetEquipEmptyIcon(part));
        SetSlotRedPoint();
    }

    public void SetSlotRedPoint() => this.ShowRedPoint(GemModule.Instance.CheckSlotCanInlayById(nativeSlotId));
}
