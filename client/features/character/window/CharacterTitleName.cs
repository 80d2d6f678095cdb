/*
 * Opens the renaming window from its button, and copies the user's name and HonorTitle attribute
 * to the label and the badge when REFRESH_USER_ATTRIBUTE comes.
 */
using Engine.UI;

/// <summary>The player's name with the badge of his rank, and the way to another name.</summary>
[Control("Character_TitleName")]
public sealed class CharacterTitleName : Component
{
    [Child("LeftTop/labelName")] readonly Label _labelName = null!;
    [Child("LeftTop/btnChangeName")] readonly Button _btnChangeName = null!;
    [Child("LeftTop/textureTitle")] readonly Picture _textureTitle = null!;

    protected override void OnWake()
    {
        _btnChangeName.OnClick(() => Screens.OpenMutexUI(EnumUIType.Panel_ChangeNameUI));
        this.Follow(Refresh, NotificationNames.REFRESH_USER_ATTRIBUTE);
    }

    void Refresh()
    {
        // Without a user nothing is touched, so name and badge stay as they were.
        if (EntityManager.User is not { } user) return;
        _labelName.Text = user.entityName;
        HonorTitlePrototype.ShowBadge(_textureTitle, user.GetIntAttribute((int)EnumAttributeType.HonorTitle));
    }
}
