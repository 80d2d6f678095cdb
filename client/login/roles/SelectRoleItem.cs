/*
 * Draws one cell of the character list, where null stands for an empty slot with the sign for a
 * new character. Show sets every part for both cases, so a cell can be filled again with another
 * character or none.
 */
using Engine.UI;

/// <summary>A character in the list, or room for a new one.</summary>
public sealed class SelectRoleItem : Component, ICell<LoginRole?>
{
    [Child("name")] readonly Label lblName = null!;
    [Child("level")] readonly Label lblLevel = null!;
    [Child("profressIcon")] readonly Sprite profressIcon = null!;
    [Child("iconBg")] readonly Node addIcon = null!;

    public void Show(LoginRole? role)
    {
        // The choice is read from the login module, so the list must be shown again after
        // CurPlayerId changes.
        bool selected = role is not null && role.RoleID == ModuleHelper.loginModule?.CurPlayerId;
        Node.Get<Toggle>()!.Value = selected;
        addIcon.Active = role is null;
        profressIcon.Node.Active = role is not null;
        lblName.Text = role?.RoleName ?? "";
        lblLevel.Text = role is null ? "" : Lang.SomeLevel.With(role.RoleLevel);
        // An unknown career leaves the icon's former sprite.
        if (role is not null && ProfessionChoicePrototype.Of(role.Career) is { } row)
            profressIcon.SpriteName = selected ? row.selectProfessionIcon : row.professionIcon;
    }
}
