/*
 * Takes the name from the button or from submitting the input, trims it, and sends it if it is
 * neither empty nor the present one. After sending, the dialog stays open.
 */
using Engine.UI;

/// <summary>Asks for the pet's new name; the server's yes closes it.</summary>
public sealed class PetRenameUI : WindowUI
{
    [Child("ok")] readonly Button btnOk = null!;
    [Child("close")] readonly Button btnClose = null!;
    [Child("input")] readonly TextInput ipName = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        btnOk.OnClick(Rename);
        ipName.Submitted += _ => Rename();
        btnClose.OnClick(Close);
    }

    void Rename()
    {
        string name = ipName.Value.Trim();
        if (name == "") MessageTipsManager.ShowMessage(LangStringDefine.PetNameEmpty);
        else if (name != PetManager.Instance.Name) PetModule.SendRenameMsg(name);
        else
        {
            // An unchanged name counts as done, without a request to the server.
            MessageTipsManager.ShowMessage(LangStringDefine.PetRenamed);
            Close();
        }
    }
}
