using Engine.UI;

/// <summary>A small icon with a name below: a god weapon's skill, or a stone of an emblem.</summary>
public sealed class GodWeaponSkillItem : Component
{
    [Child("icon")] readonly Picture TxIcon = null!;
    [Child("select")] readonly Node GoSelect = null!;
    [Child("lock")] readonly Node GoLock = null!;
    [Child("name")] readonly Label LblName = null!;
    [Child("tips")] readonly Node LblTips = null!;

    public bool Selected { set => GoSelect.Active = value; }

    /// <param name="invites">Shows that it can be activated.</param>
    public void Show(string icon, string name, bool locked = false, bool grey = false, bool invites = false)
    {
        TxIcon.Texture = AssetBundleManager.Instance.LoadUITexture(icon);
        UIUtility.SetIconColor(TxIcon, grey ? EnumIconColor.Gray : EnumIconColor.Normal);
        LblName.Text = name;
        (GoLock.Active, LblTips.Active, Selected) = (locked, invites, false);
    }

    public void Refresh(GodWeaponPrototype data, GodWeaponSkillPrototype skillData)
    {
        bool locked = data.Level < skillData.UnlockLevel;
        string name = locked ? LangStringDefine.GetString(LangStringDefine.GrowthLevel, skillData.UnlockLevel) : skillData.Name;
        Show(skillData.Icon, name, locked);
        this.OnClick(() => UIControlCenter.UIManager.OpenMutexUI(EnumUIType.GodWeaponSkillUI, [data, skillData]));
    }
}
