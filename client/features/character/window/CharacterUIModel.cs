/// <summary>The player's own figure in a screen; it changes clothes when he does.</summary>
[Control("Character_Model")]
public sealed class CharacterUIModel : Component
{
    [Child("Character")] readonly ModelView view = null!;

    /// <summary>He isn't made before a page with him has been in front.</summary>
    public void ShowModel(bool show) => Node.Find("Character")?.Active = show;

    protected override void OnWake() => this.Listen(NotificationNames.USER_CHANGE_EQUIP, () =>
    {
        if (Node.ActiveInTree) view.ShowUser();
    });

    protected override void OnEnabled() => view.ShowUser();
}
