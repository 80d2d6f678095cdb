/*
 * Holds the window's three tabs and the player's figure, which stands outside the pages because
 * two of them share it. OnLoad ties each toggle to its page and opens the tab named by the
 * parameter, or Desc without one. Each change of tab, and each hiding or restoring by a
 * full-screen window, goes through ShowFigure.
 */
using Engine.UI;

/// <summary>The player's identity: what it is, its skills, and its outfit. Parameter: the first tab.</summary>
public sealed class IdentityPanel : WindowUI
{
    public enum EnumIdentityUITabType { Desc, Skill, Equip }

    [Child("tableGroupTemplate/descTab")] readonly Toggle descTab = null!;
    [Child("tableGroupTemplate/skillTab")] readonly Toggle skillTab = null!;
    [Child("tableGroupTemplate/equipTab")] readonly Toggle equipTab = null!;
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("equip")] readonly IdentityPanelEquipPart figure = null!;
    [Child("effect")] readonly Node effect = null!;

    public override void OnLoad()
    {
        // The pages are added in the order of EnumIdentityUITabType, since its values are used as
        // page indexes.
        pages.Add<IdentityPanelDescPart>(descTab);
        pages.Add<IdentityPanelSkillPart>(skillTab);
        pages.Add<IdentityPanelEquipAttrPart>(equipTab);
        equipTab.FollowRedPoint(EnumSystemOpen.IdentityGrow);
        pages.Changed += _ => ShowFigure(true);
        pages.Show((int)Param(0, otherwise: EnumIdentityUITabType.Desc));
    }

    public void ShowIdentityLevelUpEffect() => UIParticleController.PlaySetting(effect, SystemPrototype.IdentityEquipUpEffect);

    public override void OnHideFullScreenUI() => ShowFigure(false);

    public override void OnRestoreFullScreenUI() => ShowFigure(true);

    /// <summary>
    /// The skill page shows no figure, so restoring the window on that tab must not bring it back.
    /// </summary>
    void ShowFigure(bool seen) => figure.Node.Active = seen && pages.Current != (int)EnumIdentityUITabType.Skill;
}
