/*
 * Checks that the pet's name, the wings, their growth, the outfit and the spirit are the same
 * after the server restarts. The temporary folder is handed to the game as the server's folder, so
 * what is saved there can be read again. Changes come first, partly by client messages and partly
 * on the server; then the values are compared.
 */
using Server;
using Tests.ClientRoom.Features.Instances;

namespace Tests.ClientRoom.Features.Pets;

public sealed class WardrobeRestartTests(TempFolder folder) : PetGame(level: 40, folder.Path), IClassFixture<TempFolder>
{
    const int ticket = 37001, silk = 37002, feathers = 1, feastRobe = 1212;

    [Fact]
    public void Pet_outfit_wings_growth_and_spirit_survive_a_restart()
    {
        Give($"{ticket},50|{silk},1");
        CallOut();
        PetModule.SendRenameMsg("Fang");
        WingsModule.SendMsgCGWingsUnlockMsg(feathers);
        WingsModule.SendMsgCGEquipWingsMsg(feathers);
        NetManager.Instance.Send(new com.quarn.common.message.CGAddLimbExp { TemplateID = 101, Item = silk });
        // Until he has transformed, his spirit is full.
        game.OnServer(static me => me.Ask(new com.quarn.common.message.CGTransformers { TransId = Closet.FirstForm }));
        game.OnServer(me =>
        {
            me.Server.Features.Get<Wardrobe>().Grant(me, LookKind.Fashion, feastRobe);
            me.Kept<Closet>().Fashions.Worn = feastRobe;
            me.Server.Features.Get<Transformations>().End(me);
            me.Sheet[Stat.SP] = 40;
        });
        game.Pass(1);
        // Taken after the wait, when the outfit and wings already count, so that a bonus lost in
        // the restart would show.
        long power = Owned(EnumAttributeType.Fighting);
        game.Suffer(Mishap.Restart);
        Assert.Equal(("Fang", feathers, 40), (Manager.PetEntity!.entityName, EntityManager.User!.CurrentEquipInfo!.Wing, (int)EntityManager.User.curSp));
        Assert.Equal(feastRobe, ExteriorModule.Instance.CurrentSelectId);
        // The single silk is worth 2 points of growth.
        Assert.Equal((2, power), (FancyDressModule.Instance.dictWingsFoster.GetServerData(1)!.Exp, Owned(EnumAttributeType.Fighting)));
    }
}
