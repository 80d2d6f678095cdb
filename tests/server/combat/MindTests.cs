using Server;
using Vector2 = System.Numerics.Vector2;

namespace Tests.ServerRoom;

public sealed class MindTests
{
    [Fact]
    public void A_wolf_waits_until_who_has_just_come_back_stirs_and_turns_round_before_he_is_among_people()
    {
        const int snowWolf = 2002;
        using var test = new TestServer();
        var lin = test.Join();
        var bed = test[lin].Position;
        Npc wolf = null!;
        test.Do(lin, me => wolf = me.Place!.Spawn(snowWolf, bed + new Vector2(0, 3)));

        test.Pass(30);
        Assert.Null(Minds.FoeOf(wolf));

        MoveTo(bed + Vector2.UnitX);
        Assert.Equal(test[lin], Minds.FoeOf(wolf));

        MoveTo(bed - new Vector2(0, 15));
        Assert.Null(Minds.FoeOf(wolf));

        void MoveTo(Vector2 point)
        {
            test.Do(lin, me => me.Put(point));
            test.Pass(1);
        }
    }
}
