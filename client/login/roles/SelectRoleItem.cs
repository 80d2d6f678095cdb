using Engine.UI;

/// <summary>A character in the list, or room for a new one.</summary>
[Control("SelectRoleItem")]
public sealed class SelectRoleItem : CustomUIBase
{
    [Child("name")] readonly Label lblName = null!;
    [Child("level")] readonly Label lblLevel = null!;
    [Child("profressIcon")] readonly Sprite profressIcon = null!;
    [Child("iconBg")] readonly Node addIcon = null!;

    ProfessionChoicePrototype? pcp;

    /// <summary>None for an empty slot.</summary>
    public LoginRole? Role { get; private set; }

    public long RoleId => Role?.RoleID ?? 0;

    public void Init(LoginRole? role)
    {
        Role = role;
        addIcon.Active = role is null;
        profressIcon.Node.Active = role is not null;
        lblName.Text = role?.RoleName ?? "";
        lblLevel.Text = role is null ? "" : LangStringDefine.GetString(LangStringDefine.SomeLevel, role.RoleLevel);
        pcp = role is null ? null : PrototypeManager.Instance.GetPrototype<ProfessionChoicePrototype>(role.Career);
        if (pcp is not null) profressIcon.SpriteName = pcp.professionIcon;
    }

    public void SetSelect(bool selected)
    {
        if (Role is null || pcp is null) return;
        profressIcon.SpriteName = selected ? pcp.selectProfessionIcon : pcp.professionIcon;
        Node.Get<Toggle>()!.Value = selected;
    }
}
