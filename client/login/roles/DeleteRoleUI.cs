/*
 * Asks for a typed key word before it sends the request to delete a character. SetUI receives the
 * character and names it in the message; the button and submitting the input both end in
 * OnConfirmBtnClicked, which compares the text and sends the id.
 */
using Engine.UI;

/// <summary>Deletes a character once the player has typed the word for it.</summary>
public sealed class DeleteRoleUI : WindowUI
{
    [Child("msg")] readonly Label msg = null!;
    [Child("confirmBtn")] readonly Node confirmBtn = null!;
    [Child("cancleBtn")] readonly Node cancleBtn = null!;
    [Child("input")] readonly TextInput input = null!;
    [Child("word")] readonly Label word = null!;

    string deleteKeyWord = "";
    LoginRole? role;

    public override void OnAwake()
    {
        confirmBtn.OnClick(OnConfirmBtnClicked);
        cancleBtn.OnClick(Close);
        word.Text = deleteKeyWord = Lang.DeleteRoleKeyWord;
        input.Submitted += _ => OnConfirmBtnClicked();
    }

    /// <summary>Takes the character.</summary>
    public override void SetUI(object?[] uiParams)
    {
        role = Param<LoginRole>(0);
        // With an unknown career the message keeps its former text, but the deletion works all the
        // same.
        if (ProfessionChoicePrototype.Of(role.Career) is { } row)
            msg.Text = Lang.Select_Role_Delete.With(role.RoleLevel,
                row.Name, Markup.Literal(role.RoleName));
    }

    void OnConfirmBtnClicked()
    {
        if (role is null) return;
        // The match is exact, including case and spaces. The length check refuses an empty input
        // whatever the key word is.
        if (input.Value.Length > 0 && input.Value == deleteKeyWord) LoginModule.SendDeletePlayer(role.RoleID);
        else MessageTipsManager.ShowMessage(LangStringDefine.DeleteRoleKeyWordWrong);
    }
}
