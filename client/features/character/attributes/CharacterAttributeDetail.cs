/// <summary>The page with all of the player's numbers.</summary>
[Control("CharacterAttribute_Detail")]
public sealed class CharacterAttributeDetail : Component
{
    [Child("DesAttributeNode")] readonly AttributeGroups groups = null!;

    protected override void OnWake() => this.Listen(NotificationNames.REFRESH_USER_ATTRIBUTE, Refresh);

    protected override void OnEnabled() => Refresh();

    void Refresh()
    {
        if (Node.ActiveInTree && EntityManager.User?.EntityAttribute is { } attributes) groups.ShowPlayer(attributes);
    }
}
