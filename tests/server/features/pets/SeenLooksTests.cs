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

        test.Do(lin, me => me.Sheet[Stat.SP] = 100);
        lin.Hear(new CGTransformers { TransId = general });
        seen = yun.Hear();
        Assert.Equal(general, seen.OfType<GCPushChangeEquip>().Last(push => push.Guid == lin.Id).EquipInfo.Transformers);
        Assert.Equal(0, seen.OfType<GCFreashPlayerAttr>().Last(push => push.CharInfo.HasMountID).CharInfo.MountID);

        var zhao = test.Connect();
        zhao.Play("Zhao");
        var met = zhao.Hear(new CGEnterSceneOk { Flag = 1 }).OfType<GCCharacterObjsInView>().SelectMany(view => view.characterObjsList);
        Assert.Equal(general, met.Single(one => one.ObjId == lin.Id).ChangeEquipInfo.Transformers);
    }
}
