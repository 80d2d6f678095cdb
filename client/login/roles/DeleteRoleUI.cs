using Engine.UI;

/// <summary>Deletes a character once the player has typed the word for it.</summary>
public sealed class DeleteRoleUI : BaseUI
{
    [Child("msg")] readonly Label msg = null!;
    [Child("confirmBtn")] readonly Node confirmBtn = null!;
    [Child("cancleBtn")] readonly Node cancleBtn = null!;
    [Child("Window/titleTemplate/closeButton")] readonly Node closeButton = null!;
    [Child("input")] readonly TextInput input = null!;
    [Child("word")] readonly Label word = null!;

    string deleteKeyWord = "";
    LoginRole? role;

    public override void OnAwake()
    {
        UIControlCenter.UIManager.Set2Top(Node);
        UIExtraManager.SetButtonEventHandler(confirmBtn, EnumButtonEvent.OnClick, (_, _, _, _) => OnConfirmBtnClicked());
        foreach (var button in (Node[])[cancleBtn, closeButton])
            UIExtraManager.SetButtonEventHandler(button, EnumButtonEvent.OnClick, (_, _, _, _) => UIControlCenter.UIManager.CloseMutexUI(EnumUIType.DeleteRoleUI));
        word.Text = deleteKeyWord = LangStringDefine.GetString(LangStringDefine.DeleteRoleKeyWord);
        UIExtraManager.SetUIToMessageBlock(Node);
    }

    /// <summary>Takes the character.</summary>
    public override void SetUI(object?[] uiParams)
    {
        base.SetUI(uiParams);
        if (uiParams.Length == 0) return;
        role = uiParams[0] as LoginRole;
        if (role is not null && PrototypeManager.Instance.GetPrototype<ProfessionChoicePrototype>(role.Career) is { } row)
            msg.Text = LangStringDefine.GetString(LangStringDefine.Select_Role_Delete, role.RoleLevel, row.Name, role.RoleName);
    }

    void OnConfirmBtnClicked()
    {
        if (role is null) return;
        if (input.Value.Length > 0 && input.Value == deleteKeyWord) LoginModule.SendDeletePlayer(role.RoleID);
        else MessageTipsManager.ShowMessage(LangStringDefine.DeleteRoleKeyWordWrong);
    }
}
