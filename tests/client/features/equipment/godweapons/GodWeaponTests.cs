/*
 * Checks the feeding of the god weapons through their window and through requests sent directly.
 * Progress is read from GodWeaponModule as a table row and the experience within it, and compared
 * with the labels, the bag and the attributes. Leaving or cutting the line shows that the server
 * keeps the progress and that an open window takes it over. The last test reads only the table.
 */
using com.quarn.common.message;

namespace Tests.ClientRoom.Features.Equipment;

public sealed class GodWeaponTests() : SmithyGame(level: 30)
{
    const int dust = 25106, pearl = 25108;

    static GodWeaponModule Module => GodWeaponModule.Instance;

    /// <summary>
    /// A row's hundreds are the weapon and the rest its level: 103 is the first weapon at level 3.
    /// The experience counts within that level.
    /// </summary>
    static (int Row, int Exp) First => (Module.GetServerData(1)!.TemplateID, Module.GetServerData(1)!.Exp);

    GodWeaponUI Open()
    {
        var window = game.Open<GodWeaponUI>(EnumUIType.GodWeaponUI);
        game.Pass(.5);
        return window;
    }

    [Fact]
    public void Feeding_fills_the_bar_raises_the_level_and_teaches_a_skill_for_good()
    {
        Give($"{dust},4|{dust + free},6");
        long health = Owned(EnumAttributeType.MaxHP), power = Owned(EnumAttributeType.Fighting);
        var window = Open();
        Assert.True(window.HasRedPointAt("Update_Toggle") && window.HasRedPointAt("sv/View/Cells/0"));
        Press(window, "BtnUp");
        Assert.Equal(("10/30", health + 10), (window.Says("pb/Label"), Owned(EnumAttributeType.MaxHP)));
        Assert.False(window.HasRedPointAt("Update_Toggle"));
        Assert.Equal("Level 3", window.Says("middle/gd/0/name"));

        Press(window, "BtnAllUp");
        // Feeding goes on into the unbound stack and over the end of a level, where the rest is
        // carried on: 18 stay on the bar of level 3.
        Assert.Equal(((103, 18), 0), (First, Count(dust + free)));
        Assert.Equal(power + Module.GetServerData(1)!.Power, Owned(EnumAttributeType.Fighting));
        Press(window, "BtnUp");
        Assert.True(TestGame.Reads("Spirit dust"));
        Press(window, "middle/gd/0");
        Assert.True(TestGame.Reads("Learnt"));

        game.LeaveAndReturn();
        Assert.Equal((103, 18), First);
    }

    [Fact]
    public void The_second_weapon_waits_for_the_first_which_eats_no_more_than_it_needs()
    {
        Give($"{pearl},20");
        var window = Open();
        Assert.Equal("Needs Sunchaser Lv.5", window.Says("Cells/1/lockDesc"));
        game.Expect(TestGame.NoClickAsks);
        // The second weapon is still locked, so this must be refused without taking a pearl.
        // Otherwise fewer than 10 would be left below.
        NetManager.Instance.Send(new CGAddGodExp { TemplateID = 201, Item = pearl });
        Press(window, "BtnAllUp");
        // At its last level the first weapon stops eating: 10 of the 20 pearls are spent and the
        // bar stands at 0.
        Assert.Equal(((110, 0), 10), (First, Count(pearl)));
        Press(window, "sv/View/Cells/1");
        Press(window, "BtnAllUp");
        Assert.Equal(("", "Opens at level 50"), (window.Says("Cells/1/lockDesc"), window.Says("Cells/2/lockDesc")));
    }

    [Fact]
    public void Food_in_the_bag_leads_to_the_first_weapon_that_still_eats_it()
    {
        Give($"{pearl},20");
        // Feeds the first weapon to its end beforehand, so using a pearl has to pass it over and
        // open on the second.
        GodWeaponModule.SendCGAddGodExp(101, pearl, updateType: 1);
        OpenBag();
        Choose(pearl, "usebtn");
        game.Pass(.5);
        Assert.Equal("Frostmoon", Smithy.Screen<GodWeaponUI>(EnumUIType.GodWeaponUI)!.Says("middle/name"));
    }

    [Fact]
    public void An_open_page_shows_after_the_return_what_was_fed_as_the_line_broke()
    {
        var window = Open();
        // Set on the server only. The open window can learn of it from nowhere but the data that
        // comes after the line is restored.
        game.OnServer(me => me.Kept<Server.GodWeapons.FedWeapons>().Weapons[1] = new(102, 15));
        game.CutLine();
        game.Until(() => window.Says("middle/lv") == "Level 2");
        Assert.StartsWith("15/", window.Says("pb/Label"));
    }

    [Fact]
    public void No_level_gives_less_than_the_full_one_before()
    {
        // The last level has no follower and is left out. With a base of 100, a gain of 2 for each
        // point and 30 points to fill, the next level must begin at 160 or more, or a player would
        // lose by rising.
        foreach (var row in PrototypeManager.Instance.GetTableList<GodWeaponPrototype>().Where(row => row.NextId != 0))
            Assert.All(row.AttributeBase, value => Assert.True(
                GodWeaponPrototype.Of(row.NextId)!.AttributeBase[value.Key]
                >= value.Value + row.AttributeLevel.GetValueOrDefault(value.Key) * row.Exp));
    }
}
