/*
 * Lets the player edit his sign-in words, starting from those in use. Confirm hands them to
 * WarGroupManager, announces them so that the weal page shows itself anew, and closes.
 */
using Engine.UI;

/// <summary>Lets the player write the words with which he signs in every day. They stay on this machine.</summary>
public sealed class WarGroupSignUI : WindowUI
{
    const int maxLenght = 15;

    [Child("input")] readonly CountedInput input = null!;
    [Child("okBtn")] readonly Button okBtn = null!;

    /// <summary>
    /// An empty stored text counts like a missing one: both give the default words.
    /// </summary>
    public static string SignText => Store.GetText(WarGroupManager.Instance.GetSignPrefsKey()) is { Length: > 0 } own
        ? own
        : Lang.WARGROUP_DEFAULT_SIGN;

    protected override Backdrop Backdrop => Backdrop.Clear;

    public override void OnLoad()
    {
        (input.Most, input.Value) = (maxLenght, SignText);
        okBtn.OnClick(Confirm);
        okBtn.Awaits(input.Node.Get<TextInput>()!, static text => text.Length <= maxLenght);
    }

    void Confirm()
    {
        // The same limit as on the button, tested again before anything is kept: 15 characters
        // pass, 16 do not.
        if (input.Value.Length > maxLenght) return;
        WarGroupManager.Instance.SetSignPrefs(input.Value);
        MessageController.Instance.SendNotification(NotificationNames.WARGROUP_REFRESH_SIGN_MSG, this, input.Value);
        Close();
    }
}
