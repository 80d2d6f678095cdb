/*
 * Fills a window about one skill when it loads: name, icon, attribute gains, and whether the
 * weapon's level has reached the skill's unlock level. The background is then stretched to hold
 * the list of gains.
 */
using Engine.UI;

/// <summary>Tells about a god weapon's skill. Parameters: the weapon's level, and the skill.</summary>
public sealed class GodWeaponSkillUI : WindowUI
{
    [Child("bg")] readonly Sprite spBg = null!;
    [Child("icon")] readonly Picture txIcon = null!;
    [Child("name")] readonly Label lblName = null!;
    [Child("status")] readonly Label lblStatus = null!;
    [Child("gd")] readonly Grid gd = null!;

    protected override Backdrop Backdrop => Backdrop.Clear;

    public override void OnLoad()
    {
        const int margin = 20;
        var (weapon, skill) = (Param<GodWeaponPrototype>(0), Param<GodWeaponSkillPrototype>(1));
        lblName.Text = skill.Name;
        int status = weapon.Level < skill.UnlockLevel ? LangStringDefine.GodSkillLocked : LangStringDefine.GodSkillActive;
        lblStatus.Text = LangStringDefine.GetString(status);
        txIcon.Texture = AssetBundleManager.Instance.LoadUITexture(skill.Icon);
        gd.Show(skill.AttributeValue, (Label line, KeyValuePair<int, int> gain) =>
            line.Text = $"{CharacterHelp.GetAttributeName(gain.Key)} +{gain.Value}");
        // Added to the height that the background already has. Three gains in cells 30.5 high make
        // 91.5, rounded up to 92, plus the margin of 20: it grows by 112.
        spBg.Height += (int)MathF.Ceiling(skill.AttributeValue.Count * gd.CellHeight) + margin;
    }
}
