using Tests.Screens;

namespace Tests.ClientRoom.UI.Main;

/// <summary>The main screen, and what comes up on it.</summary>
public sealed class MainScreens : Samples
{
    /// <summary>The corner shows skills or functions; the others wait outside the window.</summary>
    static readonly Sample main = new(EnumUIType.MainUI) { Allows = ["rightCornerControl/node/"] };

    public override IEnumerable<Sample> All =>
    [
        main,
        new(EnumUIType.MainDrugListPanel, UseDrugManager.Single),
        new(EnumUIType.MainDrugListPanel, UseDrugManager.Group) { Name = "MainDrugListPanel-Group" },
        new(EnumUIType.SystemOpenTipPanel, _ => [SystemOpenLimitPrototype.All.First(row => row.Desc != "").PrototypeId]),
        new(EnumUIType.NewTitle, 1),
        new(EnumUIType.NewAchievementUI, 101),
        new(EnumUIType.Panel_NewSurfaceUI, _ => [Potion.Name, Potion.Icon, Potion.Desc, null]),
        main.After("rightCornerControl") with { Allows = ["Main_Skill_Item/"] },
        main.After("PkMode") with { Only = "Container" },
    ];

    static ItemPrototype Potion => PrototypeManager.Instance.GetPrototype<ItemPrototype>(11001)!;
}
