/// <summary>The page with all of the player's numbers.</summary>
[Control("CharacterAttribute_Detail")]
public sealed class CharacterAttributeDetail : Component
{
    [Child("DesAttributeNode")] readonly AttributeGroups groups = null!;

    protected override void OnEnabled()
    {
        if (EntityManager.User?.EntityAttribute is { } attributes) groups.ShowPlayer(attributes);
    }
}
