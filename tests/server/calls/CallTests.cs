/*
 * Checks that the server treats a request as one unit: when its rule throws or the store can't
 * write, its changes are undone, the client reads a refusal and the log gets a line. Other tests
 * look at the store itself: documents with unknown or broken content, a damaged game.db, its copy,
 * and a killed process. They break something through Store.Database or, during a restart, in the
 * files, and then compare messages, log and state. TestServer fails a test whose log isn't empty
 * at the end, so expected lines have to be removed.
 */
using System.Numerics;
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class CallTests : IDisposable
{
    const int potion = 11001, wolf = 2001;

    /// <summary>
    /// Restart and Folder need a server that keeps its data. xUnit creates this class anew for each
    /// case, so each has its own server and folder.
    /// </summary>
    readonly TestServer test = new(keeps: true);

    /// <summary>
    /// Serves as a passing note on a player or a place, and as a kept document that is saved as
    /// JSON under "CallTests.Diary". Mood begins at 3, so another value shows that something was
    /// loaded or changed. Length is only computed and doesn't appear in the JSON.
    /// </summary>
    sealed class Diary
    {
        public List<string> Lines { get; } = [];
        public int Mood = 3;
        public int Length => Lines.Count;
    }

    public void Dispose() => test.Dispose();

    [Fact]
    public void A_rule_that_throws_midway_leaves_nothing_but_a_log_line_and_a_refusal()
    {
        var (lin, witness) = (test.Join(), test.Join("Mei"));
        var player = test[lin];
        test.Do(lin, _ => player.Note<Diary>().Lines.Add("kept"));
        // Taken after the first line is in the diary, because Facts reads it with Single and would
        // throw on an empty or a longer list.
        var before = Facts();
        bool rang = false;
        test.Server.On<CGBuyGoods>((_, _) =>
        {
            // Registers what the client gets besides the error when the call fails. It is heard
            // after the GCPushErrorMsg.
            test.Server.Call.IfRefused(new GCBuyGoodsResult { Result = 0 });
            player.Trade(get: Goods.Item(potion, 3) + Goods.Exp(5000) + Goods.Money(Stat.Coin, 10));
            (player.Note<Diary>().Mood, player.IsBusy) = (0, true);
            // Changes an entry inside a list that existed before the call, so putting back the old
            // reference to the list would not undo it.
            player.Note<Diary>().Lines[0] = "changed";
            player.Place!.Note<Diary>().Lines.Add("added");
            player.Sheet[Stat.HP] = 1;
            player.Sheet.Push();
            player.Place!.Spawn(wolf, player.Position);
            player.JumpTo(player.Position + Vector2.One);
            player.Enter(test.Server.Places.OpenCopy(player.Realm, player.Place.Scene.Id, seconds: 60));
            // A timer set by a failed call must vanish, too. It would ring after one second, and
            // the test lets two pass before it looks.
            test.Server.Clock.After(1, () => rang = true);
            throw new InvalidOperationException("midway");
        });
        lin.Hear();

        var heard = lin.Hear(new CGBuyGoods());
        Assert.Equal([typeof(GCPushErrorMsg), typeof(GCBuyGoodsResult)], heard.Select(message => message.GetType()));
        Assert.Empty(witness.Hear());
        Assert.Equal(before, Facts());
        test.Pass(2);
        Assert.False(rang);
        Assert.Contains("midway", Assert.Single(test.Log));
        test.Log.Clear();

        // Tuples compare by value, so a single Assert.Equal covers the player, his place, his view
        // and the number of places. Anything else that a rule can change and that must be undone
        // belongs in here.
        object Facts() => (player.Level, player.Sheet[Stat.Level], player.Sheet[Stat.HP], player.Sheet[Stat.Coin],
            player.Kept<Bag>().Count(potion), player.Place, player.Position, player.IsLoading,
            player.Note<Diary>().Mood, player.Note<Diary>().Lines.Single(), player.IsBusy, player.Place!.Note<Diary>().Length,
            player.Place!.Things.Count, player.Viewers.Count, player.View.Seen.Count, test.Server.Places.All.Count);
    }

    /// <summary>
    /// An unknown friend can be asked for in ordinary play and gets a text. Goods with the id -1
    /// can't, so the answer is NoClick and the refusal also reaches Unforeseen.
    /// </summary>
    [Fact]
    public void Only_what_no_click_can_ask_is_refused_without_a_reason_and_reported()
    {
        List<Refusal> reported = [];
        test.Server.Unforeseen += reported.Add;
        var lin = test.Join();
        int Reason(PacketDistributed request) => lin.Hear(request).OfType<GCPushErrorMsg>().Single().ErrorCode;
        Assert.Equal(Texts.Friend_Unknown, Reason(new CGAddFriend { PlayerID = 7 }));
        Assert.Empty(reported);
        Assert.Equal(Refusal.NoClick, Reason(new CGBuyGoods { GoodsId = -1, BuyNum = 1 }));
        Assert.Single(reported);
    }

    [Fact]
    public void A_full_disk_refuses_the_request_and_keeps_the_rest()
    {
        var lin = test.Join();
        // Gives the request a rule of the test's own, in which BuyNum decides how much text has to
        // be saved.
        test.Server.On<CGBuyGoods>((session, wish) => session.Player!.Kept<Diary>().Lines.Add(new('x', wish.BuyNum)));
        Assert.Empty(lin.Hear(new CGBuyGoods { BuyNum = 1 }));
        test.Do(lin, _ => test.Server.Store.Database.Run("PRAGMA max_page_count = 1"));       // as many as it has

        // A line of 100,000 characters needs new pages, which the limit forbids. The line of one
        // character before it was saved while the limit was still off.
        var refusal = Assert.IsType<GCPushErrorMsg>(Assert.Single(lin.Hear(new CGBuyGoods { BuyNum = 100_000 })));
        Assert.Equal(Texts.CantSave, refusal.ErrorCode);
        Assert.Contains("full", Assert.Single(test.Log));
        test.Log.Clear();
        test.Do(lin, _ => test.Server.Store.Database.Run("PRAGMA max_page_count = 100000"));
        Assert.Empty(lin.Hear(new CGBuyGoods { BuyNum = 2 }));
        // Only what is on the disk outlasts the restart. Had the refused line stayed in memory, it
        // would have been saved along with "xx".
        test.Restart();
        Assert.Equal(["x", "xx"], test[test.Join()].Kept<Diary>().Lines);
    }

    [Fact]
    public void A_login_that_can_not_be_saved_says_so()
    {
        // With query_only SQLite still reads but refuses each write on this connection. There is
        // no player in the world yet, so the refusal comes in the login's own answer, as code 0
        // with the text's number in msg.
        test.Server.Ask(() => test.Server.Store.Database).Run("PRAGMA query_only = 1");
        var answer = test.Connect().Ask("login/entry", new { uid = "Mei", token = "Mei", platform = -100 });
        Assert.Equal((0, $"{Texts.CantSave}"), ((int)answer["code"]!, (string)answer["msg"]!));
        test.Server.Ask(() => test.Server.Store.Database).Run("PRAGMA query_only = 0");
        Assert.Contains("Nothing can be saved", Assert.Single(test.Log));
        test.Log.Clear();
    }

    /// <summary>
    /// Plays the same story twice, with the same seed, and compares what was earned. The first run
    /// is checked by itself, or two runs without any reward would count as equal.
    /// </summary>
    [Fact]
    public void A_disk_that_takes_nothing_for_a_minute_costs_no_reward_of_a_fight_a_sale_or_a_battle()
    {
        var usual = Earn(refuses: false);
        Assert.True(usual is { Sold: true, Experience: > 0, Victory: 1, Honour: > 0 }, usual.ToString());
        Assert.Equal(usual, Earn(refuses: true));

        static (bool Sold, long Experience, int Victory, long Honour) Earn(bool refuses)
        {
            using var test = new TestServer(new() { Level = 30 }, keeps: true);
            var (lin, mei) = (test.Join("Lin"), test.Join("Mei"));
            var server = test.Server;
            var heard = new List<PacketDistributed>();
            const int ore = 111102;
            test.Do(lin, player => player.Trade(get: Goods.Item(ore, 1)));
            var stack = test[lin].Kept<Bag>().Stacks.Last(stack => stack.Id == ore);
            lin.Hear(new CGUpShelf { Grid = stack.Slot, Pid = stack.Pid, Num = 1, Price = 40 });
            // BuyerComes is the moment at which the listing is sold, so the sale falls due within
            // the minute.
            MinuteFrom(server.Ask(() => server.Store.Get<MarketSquare>(1).Listings.Single().BuyerComes));
            bool sold = server.Ask(() => server.Store.Get<MarketSquare>(1).Listings.Count) == 0;

            long before = server.Ask(() => test[lin].Kept<Purse>()[Stat.Exp]);
            test.Do(lin, player =>
            {
                var prey = player.Place!.Spawn(wolf, player.Position);
                // The blow falls three seconds from now. The refusing minute begins one second
                // from now (2000 ms less the 1000 in MinuteFrom), so the wolf dies two seconds
                // into it.
                server.Clock.After(3, () => server.Features.Get<Blows>().Hurt(prey, prey.Sheet[Stat.HP], player));
            });
            MinuteFrom(server.Clock.Now + 2000);
            long earned = server.Ask(() => test[lin].Kept<Purse>()[Stat.Exp]) - before;

            long opens = server.Ask(() => server.Features.Get<Timetable>().Coming(Battlefields.Activity)!.Start);
            test.Skip(TimeSpan.FromMilliseconds(opens - server.Clock.Now + 1));
            foreach (var client in (RawClient[])[lin, mei]) client.Hear(new CGGreatWallEntry());
            test.Pass(7);
            foreach (var client in (RawClient[])[lin, mei])
            {
                client.Hear(new CGEnterGreatWallResponse { RoomId = client.Expect<GCEnterGreatWallRequest>().RoomId, Agree = 1 });
                client.Hear(new CGEnterSceneOk { Flag = 1 });
            }
            test.Pass(20);
            test.Do(lin, player => server.Features.Get<Blows>().Hurt(test[mei], test[mei].Sheet[Stat.HP], player));
            // Skips 269 seconds and then spans the next 60, in which the battle ends and its
            // rewards are due.
            MinuteFrom(server.Clock.Now + 270_000);
            test.Pass(5);
            heard.AddRange(lin.Hear());
            int tips = heard.OfType<GCPushErrorMsg>().Count(tip => tip.ErrorCode == Texts.WorldWaits);
            // One tip for each of the three refusing minutes: the sale, the fight and the battle.
            Assert.Equal(refuses ? 3 : 0, tips);
            Assert.Equal(tips, test.Log.RemoveAll(line => line.Contains("the world waits")));
            int victory = heard.OfType<GCGreatWallReward>().Single().Victory;
            return (sold, earned, victory, test[lin].Kept<Purse>()[Stat.Honor]);

            // Jumps to one second before the moment, lets a minute pass in which the store may
            // refuse to write, then one more second with a working store for what had to wait. The
            // moment must be at least a second ahead, or the skip would be negative.
            void MinuteFrom(long moment)
            {
                test.Skip(TimeSpan.FromMilliseconds(moment - 1000 - server.Clock.Now));
                if (refuses) test.Do(lin, _ => server.Store.Database.Run("PRAGMA query_only = 1"));
                test.Pass(60);
                heard.AddRange(lin.Hear());
                if (refuses) test.Do(lin, _ => server.Store.Database.Run("PRAGMA query_only = 0"));
                test.Pass(1);
            }
        }
    }

    /// <summary>
    /// What is missing keeps its default and an unknown name does no harm: without Mood it stays 3,
    /// without Lines the list is empty. A value of the wrong type spoils the whole document: the
    /// player starts with a new one, and the old text is kept under a name ending in
    /// ".1.unreadable".
    /// </summary>
    [Theory]
    [InlineData("""{"Lines":["a"],"Weather":"fine"}""", 1, 3, false)]
    [InlineData("""{"Mood":5}""", 0, 5, false)]
    [InlineData("""{"Mood":"good"}""", 0, 3, true)]
    public void A_document_of_another_version_loads_and_a_broken_one_is_put_aside(string json, int lines, int mood, bool putAside)
    {
        const string name = "CallTests.Diary";
        var lin = test.Join();
        // Writes the row past the loaded documents. It works because the player's diary is asked
        // for only afterwards.
        test.Do(lin, player => test.Server.Store.Database.Change([], [(player.Id, name, json)]));
        var diary = test[lin].Kept<Diary>();
        Assert.Equal((lines, mood, putAside), (diary.Length, diary.Mood, test.Log.Count == 1));
        Assert.Equal(putAside ? json : null, test.Server.Ask(() => test.Server.Store.Database.Read(lin.Id, name + ".1.unreadable")));
        test.Log.Clear();
    }

    [Fact]
    public void What_a_newer_version_has_written_stays_although_this_one_knows_nothing_of_it()
    {
        const string name = "CallTests.Diary";
        var lin = test.Join();
        // Diary has no member for Weather, yet the nested value must still be there after Mood has
        // gone from 5 to 6 and the document was written again.
        test.Do(lin, player => test.Server.Store.Database.Change([], [(player.Id, name, """{"Weather":{"Wind":3},"Mood":5}""")]));
        test.Do(lin, player => player.Kept<Diary>().Mood++);
        Assert.Equal("""{"Lines":[],"Mood":6,"Weather":{"Wind":3}}""", test.Server.Ask(() => test.Server.Store.Database.Read(lin.Id, name)));
    }

    [Fact]
    public void A_character_with_a_piece_of_a_newer_version_is_not_let_in_and_reads_why()
    {
        var lin = test.Join();
        test.Cut(lin);
        // No piece with this id is in the tables, which the server takes as the mark of a newer
        // game. The login still lists the character; it is refused only when it is chosen.
        test.Server.Ask(() => test.Server.Store.Get<Worn>(lin.Id).Pieces.Values.First().Id = 987654);
        var again = test.Connect();
        again.Send(new C2LGate { RoleID = Assert.Single(again.LogIn("Lin").rolesList).RoleID });
        Assert.Equal(Texts.FromNewerGame, again.Expect<ErrorMessage>().ErrorCode);
    }

    [Fact]
    public void A_store_that_can_not_be_read_is_put_aside_each_time_and_said_so()
    {
        string[] rubbish = [new('a', 5000), new('b', 5000)];
        // Each text is written while no server runs and is found by the next start. The second
        // must not replace the first one put aside, so both are read back, in the order of their
        // names.
        foreach (string text in rubbish) test.Restart(() => test.Folder.Write("game.db", text));
        test.Join();
        Assert.Equal(rubbish, Directory.GetFiles(test.Folder.Path, "*.unreadable").Order().Select(File.ReadAllText));
        Assert.Equal(2, test.Log.RemoveAll(line => line.Contains("can't be read")));
    }

    [Fact]
    public void With_a_damaged_page_in_the_store_the_characters_are_back_as_they_were_at_the_last_sound_end()
    {
        var lin = test.Join();
        test.Do(lin, player => player.Trade(get: Goods.Item(potion, 7)));
        string file = test.Folder["game.db"];
        // The server ends properly before the damage is done, so the copy it leaves has the seven
        // potions.
        test.Restart(() =>
        {
            const int page = 4096;
            byte[] bytes = File.ReadAllBytes(file);
            // Integer division finds the start of the middle page: with 40 pages of 4096 bytes
            // that is 40 / 2 * 4096 = 81920. The file's header, in the first page, stays whole.
            bytes.AsSpan(bytes.Length / page / 2 * page, page).Fill(0x5A);
            File.WriteAllBytes(file, bytes);
        });
        var again = test.Join();
        Assert.Equal((lin.Id, 7), (again.Id, test[again].Kept<Bag>().Count(potion)));
        Assert.Equal(new Damage(file + ".1.unreadable", HasCopy: true), test.Server.Damage);
        Assert.Contains("can't be read", Assert.Single(test.Log));
        test.Log.Clear();
    }

    [Fact]
    public void A_copy_that_can_not_be_kept_takes_no_room()
    {
        string copy = test.Folder["game.db.copy"];
        test.Restart(() =>
        {
            // The file has to go first, as no folder can be created under the name of an existing
            // file.
            File.Delete(copy);
            Directory.CreateDirectory(copy);
        });
        Assert.Contains("no new copy", Assert.Single(test.Log));
        // The new copy is written under this name first; what is left of it must be deleted when
        // it can't take its place.
        Assert.False(File.Exists(copy + ".new"));
        Directory.Delete(copy);
        test.Log.Clear();
    }

    [Fact]
    public void What_clients_were_told_outlasts_a_killed_process() => Crashes.Run(kills: 5);        // the bench "crashes" takes any number
}
