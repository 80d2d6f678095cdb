/*
 * Opens the forge for a ChangGong, once directly with no material and once by using a billet, and
 * expects a bow as the first product both ways.
 */
using Engine;
using Server;

namespace Tests.ClientRoom.Features.Equipment;

public class RangerForgeTests
{
    [Fact]
    public void The_forge_opens_on_a_piece_that_the_player_can_wear()
    {
        const int billet = 25104;
        using var game = TestGame.InWorld(level: 30, profession: EnumProfession.ChangGong);
        EquipOperateUI.Open(EnumEquipOperateUIType.Forge);
        game.Pass(.5);
        Assert.Contains("Caravan bow", Smithy.Screen<EquipOperateUI>(EnumUIType.EquipOperateUI)!.Says("ProductName"));
        // Closed before the second way is tried, so that the later reading can't come from this
        // window.
        Smithy.Screen<EquipOperateUI>(EnumUIType.EquipOperateUI)!.Close();

        game.OnServer(me => me.Trade(get: Goods.Item(billet, 1)));
        EquipModule.Instance.UseEquipOperateItem(ItemPrototype.Of(billet)!);
        game.Pass(.5);
        Assert.Contains("Caravan bow", Smithy.Screen<EquipOperateUI>(EnumUIType.EquipOperateUI)!.Says("ProductName"));
    }
}
