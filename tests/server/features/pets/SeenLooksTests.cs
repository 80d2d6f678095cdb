/*
 * Checks that wings, mount and transformation reach another player's client, as pushes and in the
 * first view of a latecomer, and that a mount outlasts a restart. One client sends the requests,
 * and what another hears is filtered by message type, the last match counting as the present look.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class SeenLooksTests
{
    [Fact]
    public void Others_see_what_he_wears_rides_and_turns_into_also_if_they_come_later()
    {
        const int feathers = 1, horse = 1, general = 1, getOn = 1;
        using var test = new TestServer(new() { Level = 60 });
        var (lin, yun) = (test.Join(), test.Join("Yun"));
        lin.Hear(new CGWingsUnlockMsg { WingsId = feathers }, new CGEquipWingsMsg { WingsId = feathers }, new CGGetMountMsg { State = getOn });
        var seen = yun.Hear();
        Assert.Equal(feathers, seen.OfType<GCPushChangeEquip>().Last(push => push.Guid == lin.Id).EquipInfo.Wing);
        Assert.Equal(horse, seen.OfType<GCFreashPlayerAttr>().Last(push => push.CharInfo.HasMountID).CharInfo.MountID);

        // SP is set straight in the sheet before he transforms. The MountID of 0 asserted below
        // shows that transforming also takes him off his horse.
        test.Do(lin, me => me.Sheet[Stat.SP] = 100);
        lin.Hear(new CGTransformers { TransId = general });
        seen = yun.Hear();
        Assert.Equal(general, seen.OfType<GCPushChangeEquip>().Last(push => push.Guid == lin.Id).EquipInfo.Transformers);
        Assert.Equal(0, seen.OfType<GCFreashPlayerAttr>().Last(push => push.CharInfo.HasMountID).CharInfo.MountID);

        var zhao = test.Connect();
        zhao.Play("Zhao");
        // Zhao connects after the pushes have gone out, so what he knows of Lin can only come from
        // the objects in view that answer his CGEnterSceneOk.
        var met = zhao.Hear(new CGEnterSceneOk { Flag = 1 }).OfType<GCCharacterObjsInView>().SelectMany(view => view.characterObjsList);
        Assert.Equal(general, met.Single(one => one.ObjId == lin.Id).ChangeEquipInfo.Transformers);
    }

    /// <summary>His client keeps him on it, too.</summary>
    [Fact]
    public void A_rider_sits_on_his_horse_after_a_change_of_the_server_and_gets_off()
    {
        const int horse = 1, getOn = 1, getOff = 0;
        // The mount has to outlive Restart, hence keeps.
        using var test = new TestServer(new() { Level = 60 }, keeps: true);
        test.Join().Hear(new CGGetMountMsg { State = getOn });
        test.Restart();
        var lin = test.Connect();
        Assert.Equal(horse, lin.Play("Lin").MySelf.MountID);
        var heard = lin.Hear(new CGEnterSceneOk { Flag = 1 }, new CGGetMountMsg { State = getOff });
        Assert.Equal(0, heard.OfType<GCFreashPlayerAttr>().Single(push => push.CharInfo.HasMountID).CharInfo.MountID);
    }
}
