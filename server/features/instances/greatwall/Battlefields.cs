/*
 * Runs a battle from the opening of its room to the pay. Admit finds or opens a place and seats
 * people in it; Open sets the alarms that lead to Begin, and Begin sets the one that leads to
 * Decide, which a camp with enough points reaches earlier through Score. Phase, end of phase,
 * tallies, camp scores and results lie in the place's Battle note, while camps come from the posts
 * that Armies keeps. Turn changes the phase and tells the players, and Raging is the test by which
 * scoring and the flags know that the fight is on.
 */
namespace Server;

/// <summary>Plays the battle on the wall: two camps wait behind their gates, score by kills and flags, and are paid at the end.</summary>
public sealed class Battlefields : Feature
{
    public const int Activity = 16;
    const int wallIds = 5021;       // a setting
    const int rewardMail = 19501;

    /// <summary>The result waits for the tips of what was gained, which would lie over its heading.</summary>
    const float secondsOfTips = 2.5f;

    public BattlefieldRow Row => Tables.Get<BattlefieldRow>(1);

    /// <summary>The battle that is fought in a place just now.</summary>
    public Battle? Raging(Place? place) =>
        Instances.Of(place, this) is not null && place!.Note<Battle>() is { Phase: BattlePhase.Begin } battle ? battle : null;

    /// <summary>Takes him into a room that still lets people in, or else into a new one of that number.</summary>
    public void Admit(Player player, int room)
    {
        // Any open room of his realm will do, so the number he was offered counts only when a new
        // one must be opened.
        if (Places.All.FirstOrDefault(place => place.Realm == player.Realm && LetsIn(place)) is { } open)
        {
            Seat(open, player);
            return;
        }
        var place = Open(player.Realm, room);
        Seat(place, player);
        // The player himself counts towards NumberMin: with a minimum of 10, up to nine residents
        // are added.
        foreach (var resident in Get<Musters>().Free(player).Take(Row.NumberMin - 1).ToList())
        {
            Seat(place, resident);
            bool isMate = Armies.PostOf(resident)!.Camp == Armies.PostOf(player)!.Camp;
            Get<Musters>().Arm(resident, isMate ? Situation.WallMate : Situation.WallRival, [player]);
        }
    }

    /// <summary>Beside his team mates, or else into the smaller camp.</summary>
    public void Seat(Place place, Player player)
    {
        // With four in Red and three in Blue the lead is 1 and he goes to Blue; at equal numbers a
        // coin decides.
        int lead = HeadCount(place, Battle.Red) - HeadCount(place, Battle.Blue);
        int smaller = lead < 0 || lead == 0 && Dice.Chance(1, of: 2) ? Battle.Red : Battle.Blue;
        var mate = Get<Teams>().Party(player).FirstOrDefault(mate => mate != player && mate.Place == place);
        // A mate in the same place outweighs the balance, so a team isn't split even if its camp
        // grows larger.
        int camp = mate is null ? smaller : Armies.PostOf(mate)!.Camp;
        Get<Armies>().Enlist(place, player, new(camp, Row.HomeOf(camp)), facing: Row.StandOf(camp) - Row.HomeOf(camp));
    }

    /// <summary>Counts for him and his camp.</summary>
    public void Score(Player player, int points, int kills = 0)
    {
        // Points that come before the gates open or after the end are dropped here, so callers
        // needn't check the phase.
        if (Raging(player.Place) is not { } battle || Armies.PostOf(player) is not { Camp: var camp }) return;
        // Who has no tally yet starts from one with zeros.
        var (place, tally) = (player.Place!, battle.Tallies.GetValueOrDefault(player.Id));
        battle.Tallies[player.Id] = tally with { Score = tally.Score + points, Kills = tally.Kills + kills };
        battle.Scores[camp] += points;
        place.Send(ScoresOf(place));
        // Put off, because the caller may still be in the midst of its work: BattleFlags.Tick, for
        // one, is walking through the players when it delivers a flag.
        if (battle.Scores[camp] >= Row.KillWin) Call.Then(() => Decide(place));
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (Instances.Of(figure.Place, this) is not null && Armies.PostOf(figure) is { } post) sums.Set(Stat.GreatWallCamp, post.Camp);
    }

    [On]
    void Arrive(Player player, EnteredInstance deed)
    {
        if (deed.Instance.Host != this || player.IsResident) return;
        TellState(player);
        player.Send(ScoresOf(deed.Place));
        var battle = deed.Place.Note<Battle>();
        // Whole seconds, cut off: 12,900 ms give 12.
        int left = (int)((battle.PhaseEnds - Clock.Now) / TimeSpan.MillisecondsPerSecond);
        // For one who was away when the results were sent, or who has come back since.
        if (battle.Results.GetValueOrDefault(player.Id) is { } missed) player.Send(missed);
        // With CountDown seconds or more to go nothing is sent, as the alarm set in Open will
        // still reach him.
        if (battle.Phase == BattlePhase.Wait && left > 0 && left < Row.CountDown) player.Send(new GCCountDown { Time = left });
    }

    [On]
    void Fall(Player victim, Died deed)
    {
        if (Raging(victim.Place) is not { } battle) return;
        var tally = battle.Tallies.GetValueOrDefault(victim.Id);
        // Every death in the fight counts, but only another player as killer earns points for it.
        battle.Tallies[victim.Id] = tally with { Deaths = tally.Deaths + 1 };
        if (deed.Killer is Player killer && killer != victim) Score(killer, Row.KillScore, kills: 1);
    }

    [On]
    void ShowList(Player player, CGGreatWallViewScore wish)
    {
        var instance = Need(Instances.Of(player.Place, this), Refusal.Silent);
        var (place, lines) = (player.Place!, Lines(player.Place!));
        var list = new GCGreatWallViewScore
        {
            RoomId = instance.Id, CampRedNum = HeadCount(place, Battle.Red), CampBlueNum = HeadCount(place, Battle.Blue),
            SelfRanking = lines.First(line => line.PlayerId == player.Id).Ranking,
        };
        foreach (var line in lines) list.AddPlayerScoreInfo(line);
        player.Send(list);
    }

    [On]
    void Quit(Player player, CGQuitGreatWall wish) => Instances.Leave(player, this);

    /// <summary>
    /// Residents take up room under NumberMax like anybody else. StopEnterTime counts in seconds
    /// from the opening of the place, not from the start of the fight.
    /// </summary>
    bool LetsIn(Place place) => Instances.Of(place, this) is { IsOver: false } instance
        && Clock.Now < instance.Began + Row.StopEnterTime * TimeSpan.MillisecondsPerSecond && place.Players.Count < Row.NumberMax;

    Place Open(Realm realm, int room)
    {
        // The place must last through all three phases, so their times are added up.
        var place = Get<Instances>().Open(this, room, realm, Row.SceneId, Row.PreparationTime + Row.BattleTime + Row.RewardTime);
        // Pairs the first id with the first wall and so on; the shorter list ends it. The first
        // and last numbers of a wall are its position, so of three the middle one is passed over.
        foreach (var (id, at) in Tables.Setting<long[]>(wallIds).Zip(Row.Walls))
            place.Add(new Npc(Server, Tables.Get<NpcRow>(Row.Wall), id), new(at[0], at[^1]), Vector2.UnitY);
        // Turn isn't called for the waiting phase, so its end is set here, before anyone is seated
        // and Arrive reads it.
        place.Note<Battle>().PhaseEnds = Clock.In(Row.PreparationTime);
        Clock.After(Row.PreparationTime - Row.CountDown, () => Announce(place, new GCCountDown { Time = Row.CountDown }));
        Clock.After(Row.PreparationTime, () => Begin(place));
        return place;
    }

    void Begin(Place place)
    {
        if (place.IsClosed) return;
        // Must come before RaiseAll: a flag is raised only where Raging finds the phase Begin.
        Turn(place, BattlePhase.Begin, Row.BattleTime);
        foreach (var wall in place.Npcs.Where(npc => npc.Row.Id == Row.Wall)) wall.Remove();
        Announce(place, new GCBroadcastGreatWallNotice { MsgId = Texts.GreatWall_Begins });
        Get<BattleFlags>().RaiseAll(place);
        // This alarm isn't cancelled when a camp wins by points, so Decide must bear being called
        // again.
        Clock.After(Row.BattleTime, () => Decide(place));
    }

    /// <summary>A draw has no winner.</summary>
    void Decide(Place place)
    {
        // Reached by the clock and by Score. Unless Finish agrees, the phase stays as it is and
        // nobody is paid.
        if (place.IsClosed || !Get<Instances>().Finish(place, Row.RewardTime)) return;
        Turn(place, BattlePhase.End, Row.RewardTime);
        var (scores, lines) = (place.Note<Battle>().Scores, Lines(place));
        // Lines puts the highest score first, so this is the best player, or null when nobody has
        // scored; then no line equals it and no MvpReward is paid.
        var best = lines.FirstOrDefault(line => line.Score > 0);
        foreach (var line in lines)
        {
            if (place.Find(line.PlayerId) is not Player { IsResident: false } player) continue;
            // At 300 to 200 only the camp with 300 is above the minimum; at 200 each neither is,
            // and both get LoseReward.
            bool won = scores[line.Camp] > scores.Values.Min();
            var goods = Pay(player, line, (won ? Row.WinReward : Row.LoseReward) + (line == best ? Row.MvpReward : Goods.None));
            var result = new GCGreatWallReward { Victory = won ? 1 : 0, Mvp = best?.PlayerName ?? "", Score = line };
            foreach (var good in goods) result.AddItemList(new() { Bid = (int)good.Kind, Sid = good.Id, Num = (int)good.Count });
            // Kept before the delay, so that Arrive can send it to one who has gone by then.
            place.Note<Battle>().Results[player.Id] = result;
            Clock.After(secondsOfTips, () =>
            {
                if (player.Place == place) player.Send(result);
            });
        }
    }

    /// <summary>Gives what he got: nothing unless he has scored, struck or fallen, nor beyond the calendar's battles a day.</summary>
    Goods Pay(Player player, GreatWallPlayerScoreInfo line, Goods goods)
    {
        // Blows count too, so one who only struck foes without killing or falling is still paid.
        bool fought = line.Score + line.DieTimes > 0 || Instances.Of(player.Place)!.Damage.ContainsKey(player.Id);
        if (!fought || Liveness.Joins(player, Activity) >= Tables.Get<ActivityRow>(Activity).Number)
        {
            player.Tip(fought ? Texts.GreatWall_PaidEnough : Texts.GreatWall_Idle);
            return Goods.None;
        }
        Get<Mail>().GiveOrSend(player, rewardMail, goods);
        // Reported only with a payment; an idle battle or one beyond the daily number isn't.
        player.Did(new DidActivity(Activity));
        return goods;
    }

    void Turn(Place place, BattlePhase phase, int seconds)
    {
        // Set before TellState, which sends both values.
        var battle = place.Note<Battle>();
        (battle.Phase, battle.PhaseEnds) = (phase, Clock.In(seconds));
        Get<Armies>().SetWar(place, on: phase == BattlePhase.Begin);
        // Who is still loading is left out; Arrive tells him the state when he enters.
        foreach (var player in place.Players.Where(player => !player.IsLoading)) TellState(player);
    }

    /// <summary>To all who have loaded the field.</summary>
    internal static void Announce(Place place, PacketDistributed message)
    {
        foreach (var player in place.Audience) player.Send(message);
    }

    static void TellState(Player player)
    {
        var battle = player.Place!.Note<Battle>();
        player.Send(new GCUpdateGreatWallState
        {
            State = (int)battle.Phase, RoomId = Instances.Of(player.Place)!.Id, Camp = Armies.PostOf(player)!.Camp,
            RewardTime = battle.PhaseEnds,
        });
    }

    static GCUpdateGreatWallCampScore ScoresOf(Place place)
    {
        var scores = place.Note<Battle>().Scores;
        return new() { RoomId = Instances.Of(place)!.Id, CampRedScore = scores[Battle.Red], CampBlueScore = scores[Battle.Blue] };
    }

    /// <summary>
    /// Counts posts, not the players in the place.
    /// </summary>
    static int HeadCount(Place place, int camp) => place.Note<Front>().Posts.Values.Count(post => post.Camp == camp);

    /// <summary>
    /// Equal scores are ordered by fewer deaths, and the place in that order is the rank: scores
    /// 30, 30 and 10 with 2, 1 and 0 deaths rank second, first and third. Players tied in both
    /// still get different ranks.
    /// </summary>
    static List<GreatWallPlayerScoreInfo> Lines(Place place) => [.. place.Players.Where(player => Armies.PostOf(player) is not null)
        .Select(player => (Player: player, Tally: place.Note<Battle>().Tallies.GetValueOrDefault(player.Id)))
        .OrderByDescending(line => line.Tally.Score).ThenBy(line => line.Tally.Deaths)
        .Select((line, index) => new GreatWallPlayerScoreInfo
        {
            Ranking = index + 1, PlayerId = line.Player.Id, PlayerName = line.Player.Name, Profession = line.Player.Role.Profession,
            Level = line.Player.Level, Camp = Armies.PostOf(line.Player)!.Camp,
            Score = line.Tally.Score, KillTimes = line.Tally.Kills, DieTimes = line.Tally.Deaths,
        })];
}
