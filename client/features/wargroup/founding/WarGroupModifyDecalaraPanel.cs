using Engine.UI;

/// <summary>Lets the war group's declaration be rewritten; the server's yes closes it.</summary>
public sealed class WarGroupModifyDecalaraPanel : WindowUI
{
    [Child("input")] readonly CountedInput _inputDecalara = null!;
    [Child("okBtn")] readonly Button _btnModify = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        _inputDecalara.Value = WarGroupManager.Instance.declaration;
        _btnModify.OnClick(() => WarGroupModule.SendWarGroupDeclareRequest(_inputDecalara.Value));
    }
}
