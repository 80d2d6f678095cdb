/*
 * Supplies sample screens for the skill window and the auto-battle settings. An entry of All names
 * a window with its arguments, or with a function that first brings the running game into a state
 * and then returns the arguments.
 */
using com.quarn.common.message;
using Tests.Screens;

namespace Tests.ClientRoom.Combat;

/// <summary>The skill window, and the settings of the auto-battle.</summary>
public sealed class LearningScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.Panel_SkillLearnUI),
        new(EnumUIType.Panel_SkillLearnUI, WithQigong) { Name = "SkillLearnUI-Qigong" },
        new Sample(EnumUIType.Panel_SkillLearnUI, WithQigong) { Name = "SkillLearnUI" }.After("btnChangeQigong"),
        new(EnumUIType.theSettingUI, WithPotions) { Name = "SettingUI-AutoBattle" },
        new(EnumUIType.HangUpDrugListPanel, HangUpManager.EnumDrugSetType.PlayerMp),
    ];

    static object?[] WithQigong(TestGame game)
    {
        // Sending is only a request: Thunder becomes the profession later, so the wait has to come
        // before the window's arguments are returned.
        SkillModule.SendLearnQiGong((int)EnumProfession.Thunder, 0);
        game.Until(() => UserSkillManager.Instance.ProfessionType == EnumProfession.Thunder);
        return ["1"];
    }

    static object?[] WithPotions(TestGame game)
    {
        HangUpManager.Instance.SetAutoDrugSetting(new AutoMedicineInfo { Type = 1, HpMedicineId = 2, HpOdds = 60, AutoMedicine = 1 });
        return [(int)EnumSettingTabType.HangUp];
    }
}
