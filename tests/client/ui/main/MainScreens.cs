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
        new(EnumUIType.NewTitle, _ => [Glory(2)]),
        new(EnumUIType.NewAchievementUI, _ => [Glory(1)]),
        new(EnumUIType.Panel_NewSurfaceUI, _ => [Potion.Name, Potion.Icon, Potion.Desc, null]),
        main.After("rightCornerControl") with { Allows = ["Main_Skill_Item/"] },
        main.After("PkMode") with { Only = "Container" },
    ];

    static ItemPrototype Potion => PrototypeManager.Instance.GetPrototype<ItemPrototype>(11001)!;

    /// <summary>The game has no titles of its own yet.</summary>
    static int Glory(int id)
    {
        PrototypeManager.Instance.LoadText("Glory", """
            <?xml version="1.0" encoding="utf-8"?>
            <titles type="GloryPrototype">
              <title id="1" name="Lamplighter" icon="icon_scroll" desc="Light #Param,1# lamps" param="30" reward="2000,2003,100|4000,11002,3" />
              <title id="2" name="Wayfarer" desc="Pass through #Param,1# cities of the road" param="12" />
            </titles>
            """);
        return id;
    }
}
