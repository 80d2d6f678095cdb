/*
 * Tests what players meet in a scene: loading and journeys, the range of their view, movement,
 * portals, private copies, parallel lines, residents and the planning of ways. Most tests drive
 * raw clients, which send messages and read the answers, and move the server's clock by hand with
 * Pass or Skip. Do and Ask reach into the server's own state. One test runs the game client
 * itself, to see it recover from a broken line. A player counts as arrived only after his client
 * has sent CGEnterSceneOk.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class PlaceTests : IDisposable
{
    /// <summary>
    /// The first three are scenes. The guard is a row for Spawn and has nothing to do with the city
    /// of the same number.
    /// </summary>
    const int city = 1001, oasis = 1002, pass = 1003, guard = 1001;

    /// <summary>
    /// xUnit creates the class anew for each test, so no test sees the players or the clock of
    /// another.
    /// </summary>
    readonly TestServer test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public void Nothing_is_shown_of_a_scene_and_nobody_is_seen_in_it_until_it_has_loaded()
    {
        var mei = test.Join("Mei");
        // Connects and plays by hand, as this test has to hold back the report that the scene has
        // loaded.
        var lin = test.Connect();
        lin.Play("Lin");
        test.Pass(1);
        Assert.DoesNotContain(lin.Hear(), message => message is GCCharacterObjsInView or GCPutDeviceInfo or GCSendMove);
        Assert.DoesNotContain(lin.Id, Shown(mei.Hear()));

        var heard = lin.Hear(new CGEnterSceneOk { Flag = 1 });
        // The confirmation must come before the people, who would otherwise arrive in a scene that
        // isn't open yet.
        Assert.IsType<GCEnterSceneOk>(heard[0]);
        var records = heard.OfType<GCCharacterObjsInView>().SelectMany(view => view.characterObjsList).ToList();
        Assert.All(records, record => Assert.Contains(record.pbAttrList, stat => stat is { Key: (int)Stat.HP, Value: > 0 }));
        Assert.Contains(records.First(record => record.Bid == (int)EnumBID.NPC).charAttrList, stat => stat is { Key: 5000, Value: 1 });
        // What Mei owns is no business of those who see her, so her record leaves out her coins.
        Assert.DoesNotContain(records.Single(record => record.ObjId == mei.Id).charAttrList, stat => stat.Key == (int)Stat.Coin);
        Assert.Contains(lin.Id, Shown(mei.Hear()));
        // A repeated report changes nothing and must not send the whole scene again.
        Assert.Empty(lin.Hear(new CGEnterSceneOk { Flag = 1 }));
    }

    [Theory]
    [InlineData(oasis, 1)]
    [InlineData(pass, 0)]       // its level is too high
    [InlineData(77, 0)]
    public void A_journey_leads_only_where_there_is_a_scene_that_suits_his_level(int scene, int flag)
    {
        var lin = test.Join();
        Assert.Equal(flag, Assert.Single(lin.Hear(new CGEnterScene { SceneId = scene }).OfType<GCEnterScene>()).Flag);
        // After a refusal he is still where he was, in the city.
        Assert.Equal(flag == 1 ? scene : city, test[lin].Place!.Scene.Id);
    }

    [Fact]
    public void A_scene_that_does_not_load_leads_to_the_first_and_says_why()
    {
        var heard = test.Join().Hear(new CGEnterScene { SceneId = oasis }, new CGEnterSceneOk { Flag = 0 });
        // Both entries are sent in turn: the journey that failed, then the way back to the first
        // scene.
        Assert.Equal([oasis, city], heard.OfType<GCEnterScene>().Select(entry => entry.SceneId));
        Assert.Equal(Texts.MapUnreadable, Assert.Single(heard.OfType<GCPushErrorMsg>()).ErrorCode);
    }

    [Fact]
    public void The_view_gains_at_its_distance_and_loses_a_little_further_out()
    {
        var lin = test.Join();
        lin.Hear(new CGViewSetting { MaxDistance = 20, MaxPlayer = 10 });
        // Starts 50 metres away, far outside the view of 20, so the first step begins with the
        // guard unseen.
        var npc = test.Server.Ask(() => test[lin].Place!.Spawn(guard, test[lin].Position + new Vector2(0, 50)));
        // With a view of 20 metres the guard is unseen at 21 and appears at 19. At 23 he stays
        // although that is beyond 20, and at 26 he goes. Without this gap, somebody walking along
        // the edge would come and go all the time.
        foreach (var (metres, comes, goes) in new[] { (21, false, false), (19, true, false), (23, false, false), (26, false, true) })
        {
            test.Do(lin, player => npc.Put(player.Position + new Vector2(0, metres)));
            test.Pass(.2);
            var heard = lin.Hear();
            Assert.Equal((comes, goes), (Shown(heard).Contains(npc.Id), heard.OfType<GCDelObject>()
                .Any(gone => gone.objectIdsList.Contains(npc.Id))));
        }
    }

    [Fact]
    public void A_client_that_wants_few_players_gets_the_nearest_residents_and_every_real_one()
    {
        test.Server.Settings = test.Server.Settings with { Residents = true };
        var (lin, mei) = (test.Join(), test.Join("Mei"));
        // Mei stands 35 metres away, within the view of 40, so that her place in it is due to her
        // being a real player and not to being near.
        test.Do(mei, player => player.Put(player.Position + new Vector2(0, 35)));
        lin.Hear(new CGViewSetting { MaxDistance = 40, MaxPlayer = 2 });
        test.Pass(.1);
        var residents = test[lin].Place!.Players.Where(player => player.IsResident).OrderBy(test[lin].DistanceTo).ToList();
        // The first argument is the part that must be contained. The view may hold more, such as
        // the people of the scene.
        Assert.Superset(new HashSet<Thing> { residents[0], residents[1], test[mei] }, test[lin].View.Seen.ToHashSet());
        Assert.DoesNotContain(residents[^3], test[lin].View.Seen);

        test.Cut(lin);
        // Lin's new connection sends no setting, so the 2 must have been kept from the last one.
        Assert.Equal(2, test[test.Join()].View.MostPlayers);
    }

    [Fact]
    public void A_runner_and_a_pet_whose_client_falls_silent_stop_for_those_who_see_them()
    {
        var (lin, mei) = (test.Join("Lin"), test.Join("Mei"));
        var (place, heading) = (test[mei].Position.ToWire(), Vector2.UnitX.ToWire());
        long pet = 0;
        // A guard serves as the pet, as the test needs only something that Mei's client may move.
        test.Do(mei, player => pet = (player.Note<Companion>().Pet = player.Place!.Spawn(guard, player.Position, Vector2.UnitX)).Id);
        mei.Hear(new CGSendMove { ObjectId = mei.Id, Pos = place, Direction = heading },
            new CGPetSendMove { ObjectId = pet, Pos = place, Direction = heading });
        // One second of silence is still borne. The stop has to come in the second one, for the
        // runner and the pet alike.
        test.Pass(1);
        Assert.DoesNotContain(lin.Hear(), message => message is GCStopMove);
        test.Pass(1);
        var stops = lin.Hear().OfType<GCStopMove>().ToList();
        Assert.Equal([mei.Id, pet], stops.Select(stop => stop.ObjectId));
        // Those who watch must be told the place where the server itself has her, or the two would
        // drift apart.
        Assert.Equal(test[mei].Position.ToWire().X, stops[0].StopPos.X);
    }

    [Theory]
    [InlineData(null, oasis)]       // its client hangs
    [InlineData(24.6f, oasis)]
    [InlineData(20.2f, city)]       // right across it
    public void A_portal_takes_who_has_run_into_it_not_who_has_stopped_short_of_it_and_reports_late(float? stop, int then)
    {
        var lin = test.Join();
        // He starts at 25 and runs towards smaller values, with the portal ahead of him.
        test.Do(lin, player => player.Enter(oasis, new(137, 25)));
        lin.Hear(new CGEnterSceneOk { Flag = 1 },
            new CGSendMove { ObjectId = lin.Id, Pos = new Vector2(137, 25).ToWire(), Direction = (-Vector2.UnitY).ToWire() });
        test.Pass(.7f);
        // The stop is reported only after .7 seconds, when he may be reckoned further on than he
        // says. At 24.6 he has gone .4 metres and stays in the oasis, while 20.2 lies across the
        // portal and takes him to the city. Without a report he must not be taken through on a
        // guess.
        if (stop is { } z)
            lin.Hear(new CGStopMove { ObjectId = lin.Id, StopPos = new Vector2(137, z).ToWire(), StopDirection = (-Vector2.UnitY).ToWire() });
        test.Pass(2);
        Assert.Equal(then, test[lin].Place!.Scene.Id);
    }

    [Fact]
    public void A_walk_is_told_from_each_bend_at_the_moment_it_is_reached_and_ends_with_a_stop()
    {
        var lin = test.Join();
        var start = test[lin].Position;
        var npc = test.Server.Ask(() => test[lin].Place!.Spawn(guard, start));
        bool arrived = false;
        // Lengths are given in the guard's speed, so the first leg takes one second and the second
        // leg two. The bend is due at 1 second and the end at 3.
        Vector2[] way = [start + new Vector2(npc.Speed, 0), start + new Vector2(npc.Speed, npc.Speed * 2)];
        test.Do(lin, _ => npc.Walk(way, () => arrived = true));
        // A thousandth of a second before the bend only the first leg may have been told. The next
        // step reaches it exactly.
        test.Pass(.999);
        Assert.Equal([(start, Vector2.UnitX)], Starts(lin.Hear()));
        test.Pass(.001);
        Assert.Equal([(start + new Vector2(npc.Speed, 0), Vector2.UnitY)], Starts(lin.Hear()));

        test.Pass(1);
        var mei = test.Connect();
        mei.Play("Mei");
        // Two seconds have passed, so the guard is halfway along the second leg. Who arrives now
        // must be told that point and not the bend behind him.
        Assert.Equal([(start + new Vector2(npc.Speed), Vector2.UnitY)], Starts(mei.Hear(new CGEnterSceneOk { Flag = 1 })));
        // Brings the walk to 3.1 seconds, just past its end.
        test.Pass(1.1);
        Assert.Equal(npc.Position, Assert.Single(mei.Hear().OfType<GCStopMove>(), stop => stop.ObjectId == npc.Id).StopPos.ToGround());
        Assert.True(arrived);

        // Gives the place and direction of each start of a move by this guard, leaving out
        // everybody else who walks.
        IEnumerable<(Vector2, Vector2)> Starts(List<PacketDistributed> heard) =>
            heard.OfType<GCSendMove>().Where(move => move.ObjectId == npc.Id)
                .Select(move => (move.Pos.ToGround(), move.Direction.ToGround()));
    }

    [Fact]
    public void A_copy_keeps_its_members_apart_takes_them_back_after_a_login_and_sends_them_home_at_its_deadline()
    {
        var (lin, mei) = (test.Join(), test.Join("Mei"));
        // Moves him off the point of arrival, so that coming home can be told from being set down
        // at the start.
        test.Do(lin, player => player.Put(player.Position + Vector2.One));
        var home = test[lin].Position;
        lin.Hear();
        test.Do(lin, player => player.Enter(test.Server.Places.OpenCopy(player.Realm, city, seconds: 60, spawns: false)));
        // The copy is of the same city in which Mei stands, but it opens without people, so nobody
        // is shown.
        Assert.Empty(Shown(lin.Hear(new CGEnterSceneOk { Flag = 1 })));
        Assert.Contains(mei.Hear().OfType<GCDelObject>(), gone => gone.objectIdsList.Contains(lin.Id));

        test.Cut(lin);
        // The new login has to lead back into the copy, as its 60 seconds aren't over.
        lin = test.Join();
        var copy = test[lin].Place!;
        Assert.True(copy.IsCopy);

        // An error while closing must not keep the copy open or hold Lin in it.
        copy.Closing = () => throw new InvalidOperationException("no reward");
        test.Pass(61);
        Assert.Equal((test[mei].Place, home), (test[lin].Place, test[lin].Position));
        Assert.DoesNotContain(copy, test.Server.Places.All);
        // RemoveAll takes the expected error out of the log and counts it in the same step.
        Assert.Equal(1, test.Log.RemoveAll(line => line.Contains("no reward")));
    }

    [Fact]
    public void A_player_who_comes_back_after_a_broken_line_sees_everybody_again_and_has_missed_nothing()
    {
        using var game = TestGame.InWorld();
        game.Pass(1);
        // The keys are sorted and copied into a list now, since the client's own collection will
        // change when the line breaks.
        var (me, seen) = (game.Me, EntityManager.Instance.MapCharacter.Keys.Order().ToList());
        Assert.NotEmpty(seen);
        game.Server.DropAll();
        // Waits for both sides: the client has to show its box, and the server must have let the
        // player go, so that the trade below happens while he is away.
        game.Until(() => game.Box is not null && game.Server.World.Players.Count == 0);
        game.Server.Do(() => game.Server.Players.Character(me.Realm, me.Id)!.Trade(get: Goods.Money(Stat.Gold, 7) + Goods.Item(11003, 2)));
        game.Answer(ok: true);
        game.Until(() => game.Server.CountOf<C2GRelogin>() == 1);
        game.Pass(1);
        Assert.Equal(seen, EntityManager.Instance.MapCharacter.Keys.Order());
        // He must know of the gold and the items that came in his absence, though no message could
        // reach him then.
        Assert.Equal((7, 2), (EntityManager.User!.GetIntAttribute((int)Stat.Gold), ModuleHelper.packageModule!.GetItemNum(4000, 11003)));
    }

    [Fact]
    public void Another_line_has_other_people()
    {
        var (lin, mei) = (test.Join(), test.Join("Mei"));
        var heard = lin.Hear(
            new C2GChangeSceneServer { ChangeType = 2, TargetScene = "scene2" }, new CGEnterSceneOk { Flag = 1 }, new C2GGetScene());
        // What came before the change of scene may still be about the old line, where Mei is, so
        // it is skipped.
        Assert.DoesNotContain(mei.Id, Shown(heard.SkipWhile(message => message is not GCEnterScene)));
        // Mei is on the first line and Lin on the second, while nobody is on the third.
        Assert.Equal([1, 1, 0], heard.OfType<G2CGetSceneResult>().Single().scenesList.Select(line => line.Online));
    }

    [Fact]
    public void Residents_go_about_on_free_ground_and_are_the_same_people_tomorrow()
    {
        using var town = new TestServer(new() { Residents = true }, keeps: true);
        town.Join();
        var residents = town.Server.World.Players.Where(player => player.IsResident).ToList();
        Assert.InRange(residents.Count, 30, 40);
        Assert.Equal(residents.Count, residents.DistinctBy(resident => resident.Name).Count());
        Assert.Equal(residents.Count, residents.DistinctBy(resident => resident.Position).Count());
        // Gathers whoever is seen moving at any second of the minute, as a walker also rests in
        // between.
        var walked = new HashSet<Player>();
        for (int second = 0; second < 60; second++)
        {
            town.Pass(1);
            walked.UnionWith(residents.Where(resident => resident.IsMoving));
            // Only those who stand still are checked, against the ground of the place where they
            // are.
            Assert.All(residents.Where(one => !one.IsMoving), one => Assert.True(one.Place!.Ground.CanStand(one.Position), one.Name));
        }
        // Exactly those of the city whose pastime isn't chatting must have walked. Both sides
        // filter the same list, so their order agrees.
        var walkers = residents.Where(one => Residents.RowOf(one) is { Scene: city, Pastime: not Pastime.Chats });
        Assert.Equal(walkers.Select(one => one.Name), residents.Where(walked.Contains).Select(one => one.Name));

        town.Restart();
        town.Join();
        // After the restart the same ids must come in the same order, not merely as many
        // residents.
        Assert.Equal(residents.Select(one => one.Id), town.Server.World.Players.Where(one => one.IsResident).Select(one => one.Id));
    }

    /// <summary>The planner shuns the margins of obstacles: where theirs close a street, it leads him round the block.</summary>
    [Theory]
    [InlineData(1001), InlineData(1002), InlineData(1003), InlineData(1004)]
    public void No_way_between_gates_and_people_is_much_longer_than_the_shortest(int scene)
    {
        const float most = 1.4f, tooShortToMatter = 15;
        // The ground and the spots are gathered within Ask, on the server's side. The search for
        // ways then runs outside it.
        var (grid, spots) = test.Server.Ask(() =>
        {
            var place = test.Server.Places.Get(test.Server.Realms[0], scene, 1);
            var gates = test.Server.Tables.All<LinkRow>().Where(link => link.InSceneId == scene).Select(link => link.InPos);
            var people = place.Npcs.Where(npc => !npc.IsMonster).Select(npc => npc.Position);
            Vector2[] all = [place.Scene.Start, .. gates, .. people];
            return (place.Ground.Grid!, all.Select(spot => new Vector3(spot.X, 0, spot.Y)).ToList());
        });
        // Works on a clone, as the first planner still needs the margins in the real grid.
        byte[,] withoutMargins = (byte[,])grid.GetSolidList().Clone();
        // Treats the two-dimensional array as one run of cells and keeps only the ground bits,
        // which drops the margins. What blocks the way by itself still does.
        foreach (ref byte cell in MemoryMarshal.CreateSpan(ref withoutMargins[0, 0], withoutMargins.Length)) cell &= Cell.Ground;
        var (planner, shortest) = (new WayFinder(grid), new WayFinder(new(withoutMargins)));
        // Tries each pair in both directions. Where the shortest way is 100 metres, up to 140
        // passes. Spots within 15 metres are left out, since a few steps aside would already
        // exceed that ratio.
        var detours = from start in spots
                      from end in spots
                      where Vector3.Distance(start, end) > tooShortToMatter
                      let led = Metres(start, planner.Find(start, end))
                      let least = Metres(start, shortest.Find(start, end))
                      where led > least * most
                      select $"From {start} to {end} it is {led} m instead of {least}.";
        Assert.Empty(detours);

        // Adds up the legs from the start through each bend. Pairing the list that begins with the
        // start with the bends gives start to first, first to second and so on, and Zip ends with
        // the last bend.
        static float Metres(Vector3 start, List<Vector3>? bends) =>
            (bends ?? []).Prepend(start).Zip(bends ?? [], Vector3.Distance).Sum();
    }

    /// <summary>
    /// Lists the ids of whoever has newly come into view, from each such message heard, in the
    /// order in which they came.
    /// </summary>
    static List<long> Shown(IEnumerable<PacketDistributed> heard) =>
        [.. heard.OfType<GCCharacterObjsInView>().SelectMany(view => view.characterObjsList).Select(record => record.ObjId)];
}
