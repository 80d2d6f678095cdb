/*
 * Shows one slot of the skill list, setting the player's own row against the row that the group
 * teaches for the same slot. The player's row gives icon, name and level; the group's row decides
 * the lock and the upper limit. The red mark comes from WarGroupManager.CanRaise.
 */
using Engine.UI;

/// <summary>A war group's skill in the list: how far the player is, of how far he may go.</summary>
public sealed class SkillIconItem : Component, ICell<WarGroupSkillPrototype>
{
    [Child("skillItem")] readonly UIItemNormalScr _item = null!;
    [Child("name")] readonly Label title = null!;
    [Child("level")] readonly Label level = null!;

    public void Show(WarGroupSkillPrototype config)
    {
        var serverConfig = WarGroupManager.Instance.GetWargroupSkillByPos(config.pos);
        _item.SetScrMemberInfo(EItemInfoType.Icon, true, config.Icon);
        // Locked both when the group has no row for the slot and when its row is at level 0.
        _item.SetScrMemberInfo(EItemInfoType.Lock, serverConfig is not { skillLevel: > 0 });
        _item.SetScrMemberInfo(EItemInfoType.RedReminder, WarGroupManager.Instance.CanRaise(config));
        title.Text = config.Name;
        level.Text = serverConfig is { skillLevel: > 0 and var most }
            ? $"{Lang.WARGROUP_SKILL_LEARN_PROGRESS} {config.skillLevel}/{most}"
            : Lang.WARGROUP_SKILL_NOT_OPEN;
    }

    public void ShowAddExpEffect() => UIParticleController.PlaySetting(_item.Node, SystemPrototype.WARGROUPSKILLEFFECT);
}
