using Engine.UI;

/// <summary>All numbers of a fighter, in groups that scroll: the player's own, or those of somebody he looks at.</summary>
public sealed class AttributeGroups : Component
{
    [Setting] public Table Table { get; set; } = null!;

    public void ShowPlayer(AttributeData attributes) =>
        Show(attributes, EnumViewType.PlayerBase, EnumViewType.PlayerSpecial, EnumViewType.PlayerResist);

    public void Show(AttributeData attributes, params EnumViewType[] groups) => Table.Show(groups,
        (CharacterAttributeGroup group, EnumViewType type) => group.SetGroupData(attributes, CharacterHelp.GetViewList(type)));

    protected override void OnEnabled() => Table.Node.GetAbove<ScrollView>()!.ResetPosition();
}
