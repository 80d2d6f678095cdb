using Engine.UI;
using static EnumEquipPartType;

/// <summary>The ten slots around a figure, and its power below: the part "equipRing".</summary>
public sealed class EquipRing : Component
{
    const int firstSlot = 2;

    static readonly (string Side, EnumEquipPartType[] Parts)[] sides =
    [
        ("GridLeft", [Part_Hat, Part_Coat, Part_Trouser, Part_Earrings, Part_Weapon]),
        ("GridRight", [Part_Pad, Part_Glove, Part_Shoe, Part_Necklace, Part_Avatar]),
    ];

    [Setting] public Label Power { get; set; } = null!;

    /// <summary>A slot was clicked, full or empty.</summary>
    public event Action<EnumEquipPartType>? Clicked;

    List<EquipUIItem> Slots => field ??=
    [
        .. sides.SelectMany(side => side.Parts.Select((part, place) => new EquipUIItem(
            part, Node, Node.GetAbove<Panel>(), $"{side.Side}/Character_Equip_Item{firstSlot + place}",
            clicked => Clicked?.Invoke(clicked)))),
    ];

    /// <param name="worn">None for an empty part.</param>
    public void Show(Func<EnumEquipPartType, EquipInfo?> worn) => Slots.ForEach(slot => slot.Refresh(worn(slot.Part)));

    public void ShowPower(AttributeData? attributes) => Power.Text = attributes?.GetStringValue((int)EnumAttributeType.Fighting) ?? "";

    /// <summary>Marks one slot, or none.</summary>
    public void Select(EnumEquipPartType? part) => Slots.ForEach(slot => slot.GoSelect.Active = slot.Part == part);

    protected override void OnWake() => this.Listen(NotificationNames.EQUIP_HIDE_SELECT, () => Select(null));
}
