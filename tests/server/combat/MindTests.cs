/*
 * Checks whom a foe fights and when it gives up. Each test spawns its foes beside a player, then
 * moves him or has somebody strike, lets some time pass so that the foe can react, and asks
 * Minds.FoeOf for the result; null means that it fights nobody. Together the tests set ordinary
 * foes against bosses, and the open world against copies.
 */
using com.quarn.common.message;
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

        // However long he stands where he came in, the wolf three steps away lets him be; his
        // first small move below ends that.
        test.Pass(30);
        Assert.Null(Minds.FoeOf(wolf));

        MoveTo(bed + Vector2.UnitX);
        Assert.Equal(test[lin], Minds.FoeOf(wolf));

        MoveTo(bed - new Vector2(0, 15));
        Assert.Null(Minds.FoeOf(wolf));

        // Points are reckoned from the bed and not from where he stands, so the second move puts
        // him 18 away from where the wolf was spawned. The foe is looked up only after the pass,
        // which gives the wolf its turn to notice.
        void MoveTo(Vector2 point)
        {
            test.Do(lin, me => me.Put(point));
            test.Pass(1);
        }
    }

    [Fact]
    public void A_foe_summoned_for_somebody_alone_follows_him_when_he_leaps_back_where_one_of_a_pack_turns_round()
    {
        const int raider = 2008;
        using var test = new TestServer();
        var lin = test.Join();
        Npc[] foes = [];
        test.Do(lin, me =>
        {
            // The array of two serves just to spawn twice; its numbers are ignored.
            foes = [.. new int[2].Select(_ => me.Place!.Spawn(raider, me.Position + new Vector2(0, 3)))];
            foes[1].IsSeenBy = viewer => viewer == me;
            // Both must have him as their foe before he leaps, or the null expected for the first
            // would show nothing. One point of damage is enough for that.
            foreach (var foe in foes) test.Server.Features.Get<Blows>().Hurt(foe, 1, me);
            me.Put(me.Position - new Vector2(0, 15));
        });
        test.Pass(1);
        Assert.Equal([null, test[lin]], foes.Select(Minds.FoeOf));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_boss_lets_who_runs_far_go_in_the_open_but_in_a_copy_it_fights_on_until_all_have_fallen(bool isCopy)
    {
        const int oasis = 1002, scorpionKing = 2006;
        var (middle, far) = (new Vector2(150, 48), new Vector2(30, 0));
        using var test = new TestServer();
        var (lin, mo) = (test.Join(), test.Join("Mo"));
        var (places, blows) = (test.Server.Places, test.Server.Features.Get<Blows>());
        Place place = null!;
        // The copy stays open for 600 seconds, far longer than the passes below, so it can't close
        // in the middle of the fight.
        test.Do(lin, me => place = isCopy ? places.OpenCopy(me.Realm, oasis, seconds: 600) : places.Get(me.Realm, oasis));
        foreach (var client in (RawClient[])[lin, mo])
        {
            test.Do(client, me => me.Enter(place, middle));
            client.Hear(new CGEnterSceneOk { Flag = 1 });
        }
        Npc king = null!;
        test.Do(lin, me =>
        {
            // The scene's own creatures are cleared away so that none of them joins in and the
            // king is the one foe there.
            foreach (var npc in place.Npcs) npc.Remove();
            king = place.Spawn(scorpionKing, middle + new Vector2(0, 9));
            blows.Hurt(king, 100, me);
            // He ends up about 31 from the king, which stands 9 to the side of the middle while he
            // goes 30 along the other axis.
            me.Put(middle + far);
        });

        test.Pass(3);
        // In the open the king has dropped him and is whole again; in the copy it still fights him
        // and keeps its wound.
        Assert.Equal((isCopy ? test[lin] : null, isCopy), (Minds.FoeOf(king), IsHurt()));
        if (!isCopy) return;

        // With Lin dead the king turns to Mo, who has never struck it, and stays hurt. It forgets
        // its foe and heals once nobody in the copy is left alive.
        test.Do(lin, Kill);
        test.Pass(1);
        Assert.Equal((test[mo], true), (Minds.FoeOf(king), IsHurt()));

        test.Do(mo, Kill);
        test.Pass(20);
        Assert.Equal((null, false), (Minds.FoeOf(king), IsHurt()));

        bool IsHurt() => king.Sheet[Stat.HP] < king.Sheet[Stat.MaxHP];

        void Kill(Player me) => blows.Hurt(me, int.MaxValue, me);
    }

    [Fact]
    public void A_boss_turns_from_residents_to_the_first_player_who_strikes_it()
    {
        const int scorpionKing = 2006;
        using var test = new TestServer(new() { Residents = true });
        var (lin, mo) = (test.Join(), test.Join("Mo"));
        var resident = test[lin].Place!.Players.First(player => player.IsResident);
        Npc king = null!;
        test.Do(lin, me => king = me.Place!.Spawn(scorpionKing, me.Position));
        // Each pair is who strikes and whom the king fights afterwards. The blows build on each
        // other, so their order matters: the resident holds it until Lin strikes, and then neither
        // the resident nor Mo, a player too, can draw it away from her.
        foreach (var (striker, foe) in new[] { (resident, resident), (test[lin], test[lin]), (resident, test[lin]), (test[mo], test[lin]) })
        {
            test.Do(lin, _ => test.Server.Features.Get<Blows>().Hurt(king, 1, striker));
            Assert.Equal(foe, Minds.FoeOf(king));
        }
    }

    [Fact]
    public void Step_by_step_out_of_marked_ground_a_boss_in_the_open_can_be_led_further_than_it_would_chase()
    {
        const int oasis = 1002, scorpionKing = 2006;
        var middle = new Vector2(150, 48);
        using var test = new TestServer();
        var lin = test.Join();
        test.Do(lin, me => me.Enter(test.Server.Places.Get(me.Realm, oasis), middle));
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        Npc king = null!;
        test.Do(lin, me =>
        {
            foreach (var npc in me.Place!.Npcs) npc.Remove();
            king = me.Place.Spawn(scorpionKing, middle);
            test.Server.Features.Get<Blows>().Hurt(king, 100, me);
        });
        // King and player are put on the same point each time, so what grows is the distance from
        // where it was spawned: 15, then 30. A single leap of 30 ends the fight in the open in the
        // test above; here the king is given OffGuard at each step and keeps its foe.
        foreach (int metres in (int[])[15, 30])
        {
            test.Do(lin, me =>
            {
                me.Put(middle + new Vector2(metres, 0));
                king.Put(me.Position);
                test.Server.Features.Get<Buffs>().Give(king, Casts.OffGuard);
            });
            test.Pass(1);
            Assert.Equal(test[lin], Minds.FoeOf(king));
        }
    }
}
