using System.Text.RegularExpressions;
using com.quarn.common.message;
using Server;
using Tests;
using Tests.ClientRoom.Combat;
using Tests.ClientRoom.Features.Instances;
using Tests.ClientRoom.Features.Story;
using Tests.ClientRoom.Features.WarGroups;
using Vector2 = System.Numerics.Vector2;

namespace Bench;

/// <summary>Each kind of fight at each level beside its aim, so that whoever changes a number sees what it does.</summary>
static class FightsByLevelBench
{
    const int guard = 12;       // an identity
    const int fort = 2, garrisonsFort = 1;
    const int huntSeconds = 300;

    static readonly int[] fields = [1002, 1003, 1004];
    static readonly int[] levels = [5, 10, 15, 20, 30, 40, 50, 60, 68, 85];

    static readonly EnumProfession[] professions =
        [EnumProfession.JianDun, EnumProfession.ChangDao, EnumProfession.ChangGong, EnumProfession.FaShi];

    /// <param name="From">The level at which it opens.</param>
    /// <param name="Until">The last level at which a player still meets it.</param>
    sealed record Kind(string Name, string Aim, int From, Func<TestGame, bool, Outcome> Play, bool HasHand = false, int Until = int.MaxValue);

    static readonly Kind[] kinds =
    [
        new("a monster", "5 s, 10%", 1, Monster),
        new("a foe in the field", "5 s, 10%", 1, Field),
        new("a level by hunting alone", "longer than by play", 30, Level),
        new("a boss of the story", "25 to 60 s, hurt but alive", 12, StoryBoss, HasHand: true, Until: 30),
        new("the hunt's last shadow", "half a minute", 15, LastShadow, HasHand: true),
        new("a boss, two residents", "1 to 2 min", 15, (game, byHand) => Boss(game, byHand, ofIdentities: false), HasHand: true),
        new("a boss, a team of five", "1 to 2 min", 15, BossWithTeam, HasHand: true),
        new("the marshal, a team of three", "1 to 2 min", 20, (game, byHand) => Marshal(game, byHand, mates: 2), HasHand: true),
        new("the marshal, a team of five", "1 to 2 min", 20, (game, byHand) => Marshal(game, byHand, mates: 4), HasHand: true),
        new("a boss of the identities", "1 to 2 min", 30, (game, byHand) => Boss(game, byHand, ofIdentities: true), HasHand: true),
        new("the colossus", "1 to 2 min", 25, Colossus, HasHand: true),
        new("the trial", "a fight", 30, Trial, HasHand: true),
        new("the team's trial", "its 2 min", 30, TeamTrial, HasHand: true),
        new("a dungeon alone", "keeps up with him", 15, Dungeon),
        new("the tower's next floor", "a fight", 30, NextFloor),
        new("a boss of the team tower", "a minute", 41, Tower),
        new("the ring", "wins more than half", 20, (game, byHand) => Ring(game, byHand, points: 0), HasHand: true),
        new("the ring, at its best rank", "wins half", 30, (game, byHand) => Ring(game, byHand, points: 1000)),
        new("the shrine's rite", "wins half; by hand three of four", 30, (game, byHand) => Rite(game, byHand), HasHand: true),
        new("the shrine's rite, idle", "loses", 30, (game, _) => Rite(game, byHand: null)),
        new("the shrine's warden", "1 to 2 min", 30, Warden, HasHand: true),
        new("storming a fort", "most of its 8 min", 20, (game, byHand) => Storm(game, byHand, fort), HasHand: true),
        new("storming a garrison's fort", "most of its 8 min", 20, (game, byHand) => Storm(game, byHand, garrisonsFort), HasHand: true),
        new("holding a fort", "holds", 20, (game, byHand) => Hold(game, byHand), HasHand: true),
        new("holding a fort among comrades", "holds", 20, (game, byHand) => Hold(game, byHand, amongComrades: true), HasHand: true),
        new("holding a fort, idle", "loses", 20, (game, _) => Hold(game, byHand: null)),
        new("holding a fort among comrades, idle", "loses", 20, (game, _) => Hold(game, byHand: null, amongComrades: true)),
    ];

    /// <summary>FIGHTS=shrine picks those with that word in their name, FIGHTS='boss.*hand' a boss by hand.</summary>
    /// <param name="only">One level; 0 stands for all.</param>
    public static void Run(int only)
    {
        Engine.Log.Print = static (_, _) => { };
        string filter = Environment.GetEnvironmentVariable("FIGHTS") ?? "";
        Console.WriteLine($"| level | fight | aim | {string.Join(" | ", professions)} |");
        foreach (int level in only > 0 ? [only] : levels)
            foreach (var kind in kinds.Where(kind => kind.From <= level && level <= kind.Until))
                foreach (bool byHand in kind.HasHand ? (bool[])[false, true] : [false])
                {
                    string name = kind.Name + (byHand ? ", by hand" : "");
                    if (!Regex.IsMatch(name, filter)) continue;
                    var cells = professions.Select(profession => Text(Play(kind, level, profession, byHand)));
                    Console.WriteLine($"| {level} | {name} | {kind.Aim} | {string.Join(" | ", cells)} |");
                }
    }

    static Outcome Play(Kind kind, int level, EnumProfession profession, bool byHand)
    {
        using var game = TestGame.InWorld(level: level, residents: true, profession: profession);
        return kind.Play(game, byHand);
    }

    static string Text(Outcome fight)
    {
        string deaths = fight.Deaths > 0 ? $", falls {fight.Deaths}x" : "";
        string won = fight.Won is 0 ? ", lost" : fight.Won < 1 ? $", wins {fight.Won:0%}" : "";
        return $"{(fight.Seconds > 3600 ? $"{fight.Seconds / 3600:0.#} h" : $"{fight.Seconds:0.#} s")}, {fight.Lost:0%}{deaths}{won}";
    }

    /// <summary>Plain ones of his level, one after the other.</summary>
    static Outcome Monster(TestGame game, bool byHand)
    {
        const int foes = 10;
        game.GoTo(Arena.Oasis, Arena.Middle.X, Arena.Middle.Y);
        game.OnServer(me =>
        {
            foreach (var npc in me.Place!.Npcs) npc.Remove();
        });
        return Outcome.Of([.. Enumerable.Range(0, foes).Select(_ => Next())]);

        Outcome Next()
        {
            var wolf = game.OnServer(me =>
            {
                me.JumpTo(Arena.Middle);
                me.Sheet.Refill();
                var npc = new Npc(game.Server, game.Server.Tables.Get<NpcRow>(Arena.Wolf));
                game.Server.Features.Get<Musters>().Arm(npc, Situation.QuestFoe, [me]);
                me.Place!.Add(npc, Arena.Middle + new Vector2(0, 6), -Vector2.UnitY);
                return npc;
            });
            return new Hero(game, byHand).Fight(() => !wolf.IsAlive, seconds: 60);
        }
    }

    /// <summary>Five minutes among those who are nearest to his level, with the ways between them.</summary>
    static Outcome Field(TestGame game, bool byHand)
    {
        const int outOfSight = 9;
        var tables = game.Server.Tables;
        var camp = tables.All<SpawnRow>().Where(spawn => fields.Contains(spawn.SceneId))
            .Where(spawn => tables.Get<NpcRow>(spawn.NpcId) is { MonsterNpc: 0, MonsterAttrId: > 0 })
            .MinBy(spawn => Math.Abs(tables.Get<NpcRow>(spawn.NpcId).Level - game.Me.Level))!;
        var edge = game.OnServer(me =>
        {
            var place = game.Server.Places.Get(me.Realm, camp.SceneId);
            return Hero.Around(camp.BirthPos, metres: 20)
                .First(spot => place.Ground.CanStand(spot) && !place.Near<Npc>(spot, outOfSight).Any(npc => npc.IsMonster));
        });
        game.GoTo(camp.SceneId, edge.X, edge.Y);
        var foes = new HashSet<long>();
        var hunt = new Hero(game, byHand).Fight(() => !game.Me.IsAlive, huntSeconds, meanwhile: () =>
        {
            if (TargetManager.Instance.curTarget is NPCEntity foe) foes.Add(foe.entityId);
        });
        return new(hunt.Seconds / foes.Count, hunt.Lost / foes.Count, hunt.Deaths, Won: 1);
    }

    /// <summary>What he earns in the field against what his level needs.</summary>
    static Outcome Level(TestGame game, bool byHand)
    {
        long need = game.Server.Features.Get<Levels>().RowOf(game.Me).NeedExp;
        var hunt = Field(game, byHand);
        return hunt with { Seconds = huntSeconds * (double)need / game.Me.Kept<Purse>()[EnumAttributeType.Exp] };
    }

    /// <summary>The foe that ends a daily round of his level.</summary>
    static Outcome LastShadow(TestGame game, bool byHand)
    {
        int kind = game.Me.Level switch { < 20 => 16014, < 30 => 16015, < 40 => 16016, < 50 => 16017, _ => 16018 };
        game.GoTo(Arena.Oasis, Arena.Middle.X, Arena.Middle.Y);
        var shadow = game.OnServer(me =>
        {
            foreach (var npc in me.Place!.Npcs) npc.Remove();
            var last = new Npc(game.Server, game.Server.Tables.Get<NpcRow>(kind));
            game.Server.Features.Get<Musters>().Arm(last, Situation.QuestFoe, [me]);
            me.Place.Add(last, Arena.Middle + new Vector2(0, 6), -Vector2.UnitY);
            return last;
        });
        return new Hero(game, byHand).Fight(() => !shadow.IsAlive, seconds: 120);
    }

    /// <summary>The one nearest to his level, whom its quest summons for him.</summary>
    static Outcome StoryBoss(TestGame game, bool byHand)
    {
        const int metres = 6;
        var quest = game.Server.Tables.All<QuestRow>().Where(quest => quest is { Kind: QuestKind.Main, Goal: Goal.KillMonster, Count: 1 })
            .MinBy(quest => Math.Abs(game.Server.Tables.Get<NpcRow>(quest.Numbers[0]).Level - game.Me.Level))!;
        game.GoTo(quest.Work.Scene, quest.Work.At.X, quest.Work.At.Y - metres);
        game.Give(quest.Id);
        game.OnServer(me => me.Ask(new CGCatchCreatMonster { TaskID = quest.Id }));
        var boss = game.Me.Place!.Npcs.Single(npc => npc.Row.Id == quest.Numbers[0]);
        return new Hero(game, byHand).Fight(() => !boss.IsAlive, seconds: 180);
    }

    static Outcome Boss(TestGame game, bool byHand, bool ofIdentities)
    {
        var row = game.Server.Tables.All<BossRow>().Where(boss => !boss.TakesTickets && boss.IsForIdentities == ofIdentities)
            .Where(boss => boss.Identity is 0 or guard)
            .Where(boss => boss.LevelMin <= game.Me.Level).MaxBy(boss => boss.LevelMin)!;
        if (ofIdentities) game.Become(EnumIdentityType.ArmedEscort);
        BossHomeModule.Instance.SendEnterBoss(row.Id);
        game.ArriveIn(row.SceneId);
        var boss = game.Me.Place!.Npcs.Single(npc => npc.Row.Id == row.NpcId);
        if (ofIdentities) game.OnServer(me => me.JumpTo(row.Position - Vector2.UnitY * 6));
        return new Hero(game, byHand).Fight(() => !boss.IsAlive, seconds: 400);
    }

    static Outcome BossWithTeam(TestGame game, bool byHand)
    {
        game.FormTeam(mates: 4);
        return Boss(game, byHand, ofIdentities: false);
    }

    /// <summary>The end of the team's dungeon.</summary>
    static Outcome Marshal(TestGame game, bool byHand, int mates)
    {
        const int last = 2113;
        var row = game.Server.Tables.Get<DungeonRow>(21);
        game.FormTeam(mates);
        game.OnServer(me =>
        {
            var place = game.Server.Features.Get<Dungeons>().Open(row, me.Realm, last);
            me.Send(new GCEnterInstancingResult { Result = 1, Type = DungeonModule.Enter, Id = row.Id, Schedule = last });
            foreach (var member in game.Server.Features.Get<Teams>().Party(me)) member.Enter(place, new(37, 90));
        });
        game.ArriveIn(row.SceneId);
        var marshal = game.Me.Place!.Npcs.Single(npc => npc.IsBoss);
        return new Hero(game, byHand).Fight(() => !marshal.IsAlive, seconds: 300);
    }

    static Outcome Colossus(TestGame game, bool byHand)
    {
        const int activity = 41, yard = 300020, keeper = 18190, colossus = 18191;
        game.SkipToStartOf(activity);
        game.GoTo(yard, 52, 39.5f);
        game.OnServer(me => me.Ask(new GCStartActivityBossMsg { NpcId = me.Place!.Npcs.Single(npc => npc.Row.Id == keeper).Id }));
        var boss = game.Me.Place!.Npcs.Single(npc => npc.Row.Id == colossus);
        return new Hero(game, byHand).Fight(() => !boss.IsAlive, seconds: 400);
    }

    static Outcome Trial(TestGame game, bool byHand)
    {
        game.OnServer(me => me.Ask(new CGActDungeonEnter()));
        game.ArriveIn(9211);
        var boss = game.Me.Place!.Npcs.Single();
        return new Hero(game, byHand).Fight(() => !boss.IsAlive, seconds: 180);
    }

    static Outcome TeamTrial(TestGame game, bool byHand)
    {
        game.FormTeam();
        game.OnServer(me => me.Ask(new CGActDungeonTeamEnter()));
        game.ArriveIn(9301);
        var boss = game.Me.Place!.Npcs.Single();
        return new Hero(game, byHand).Fight(() => !boss.IsAlive || !game.Me.Place!.IsCopy, seconds: 170);
    }

    static Outcome Dungeon(TestGame game, bool byHand)
    {
        const int camp = 11, tomb = 12, waitsForHim = 1209;
        var row = game.Server.Tables.Get<DungeonRow>(game.Me.Level < 30 ? camp : tomb);
        DungeonModule.SendDungeonEnter(row.Id, DungeonModule.Enter);
        game.ArriveIn(row.SceneId);
        var place = game.Me.Place!;
        return new Hero(game, byHand).Fight(() => Instances.Of(place)!.IsOver, row.Seconds, meanwhile: () =>
        {
            DialogueManager.Instance.SkipDialogueUI();
            if (ModuleHelper.dungeonModule!.CurrentEventId == waitsForHim) game.OnServer(me => me.JumpTo(new(37, 88)));
        });
    }

    /// <summary>The first one that a seasoned hero hasn't climbed.</summary>
    static Outcome NextFloor(TestGame game, bool byHand)
    {
        int best = game.Me.Kept<TowerRecord>().Best;
        game.OnServer(me => me.Kept<TowerRecord>().Today = best);
        game.OnServer(me => me.Ask(new CGClimbTowerMsg()));
        game.ArriveIn(Climbing.Hall);
        return new Hero(game, byHand).Fight(() => game.Me.Kept<TowerRecord>().Best > best, seconds: 180);
    }

    static Outcome Tower(TestGame game, bool byHand)
    {
        var floor = game.Server.Tables.All<TeamFloorRow>().Last(floor => floor.Level <= game.Me.Level && floor.Foes.Values.Sum() == 1);
        game.FormTeam();
        game.OnServer(me => me.Kept<TowerRecord>().TeamBest = floor.Id - 1);
        game.OnServer(me => me.Ask(new CGTeamTowerMsg()));
        game.ArriveIn(Climbing.TeamHall);
        return new Hero(game, byHand).Fight(() => game.Me.Kept<TowerRecord>().TeamBest == floor.Id, seconds: 300);
    }

    static Outcome Ring(TestGame game, bool byHand, int points)
    {
        const int ring = 9201, fights = 12;
        return Outcome.Of([.. Enumerable.Range(0, fights).Select(Next)]);

        Outcome Next(int number)
        {
            var home = game.Me.Place!.Scene.Id;
            game.OnServer(me => me.Kept<ArenaRecord>().Points = points);
            var other = game.OnServer(me =>
            {
                var rival = game.Server.Features.Get<Musters>().Free(me).ElementAt(number);
                game.Server.Features.Get<ArenaFights>().Begin(me, rival);
                return rival;
            });
            game.ArriveIn(ring);
            var place = game.Me.Place!;
            var fight = new Hero(game, byHand).Fight(() => Instances.Of(place) is null or { IsOver: true }, seconds: 200);
            bool won = game.Me.IsAlive && (!other.IsAlive || Share(game.Me) > Share(other));
            HangUpManager.Instance.Stop();
            game.Until(() => SceneParamManager.Instance.SceneId == home && !TestGame.IsLoading, seconds: .1f);
            game.Pass(seconds: 5);
            return fight with { Won = won ? 1 : 0 };
        }

        static double Share(Player player) => (double)player.Sheet[EnumAttributeType.HP] / player.Sheet[EnumAttributeType.MaxHP];
    }

    /// <summary>Once for each identity. A hand fells shades, and first of all those off guard.</summary>
    /// <param name="byHand">None for one who stands idle.</param>
    static Outcome Rite(TestGame game, bool? byHand)
    {
        return Outcome.Of([.. Enumerable.Range(guard - 1, 3).Select(Next)]);

        Outcome Next(int identity)
        {
            int home = game.Me.Place!.Scene.Id;
            EnterShrine(game, activity: 18, identity);
            var place = game.Me.Place!;
            var hero = new Hero(game, byHand == true) { IsIdle = byHand is null, First = () => place.Npcs.Where(shade => shade.IsAlive).MinBy(Rank) };
            var fight = hero.Fight(() => place.Npcs.Any(npc => npc.IsBoss), seconds: 480);
            bool won = ShrineModule.Instance.GetAllData().MaxBy(camp => camp.Point)!.Type == identity;
            HangUpManager.Instance.Stop();
            game.OnServer(me => me.GoBack());
            game.ArriveIn(home);
            return fight with { Won = won ? 1 : 0 };
        }

        (bool, bool, float) Rank(Npc shade) => (!game.Server.Features.Get<Buffs>().Has(shade, Casts.OffGuard),
            shade.Id != TargetManager.Instance.curTargetId, game.Me.DistanceTo(shade));
    }

    static Outcome Warden(TestGame game, bool byHand)
    {
        EnterShrine(game, activity: 22, guard);
        var warden = game.Me.Place!.Npcs.Single(npc => npc.IsBoss);
        return new Hero(game, byHand).Fight(() => !warden.IsAlive, seconds: 600);
    }

    static void EnterShrine(TestGame game, int activity, int identity)
    {
        const int shrine = 5001;
        game.OnServer(me => me.Kept<Identity>().Camp = identity);
        game.SkipToStartOf(activity);
        game.OnServer(me => me.Ask(new CGEnterShrine()));
        game.ArriveIn(shrine);
    }

    static Outcome Storm(TestGame game, bool byHand, int fort)
    {
        game.JoinWarGroup(others: 0);
        FortressModule.SendSignUp(fort);
        game.EnterSiege();
        var place = game.Me.Place!;
        var siege = place.Note<Siege>();
        var hero = new Hero(game, byHand)
        {
            Front = () => siege.Front.Home - Vector2.UnitY * 4,
            IsShutOff = way => siege.Front != siege.Heart && way.Y > siege.Front.Home.Y - 1,
        };
        var fight = hero.Fight(() => Instances.Of(place) is null or { IsOver: true }, seconds: 480);
        return fight with { Won = siege.Heart.IsAlive ? 0 : 1 };
    }

    /// <param name="byHand">None for one who stands idle.</param>
    /// <param name="amongComrades">Three residents in the garrison's fort, where most foes come for each defender.</param>
    static Outcome Hold(TestGame game, bool? byHand, bool amongComrades = false)
    {
        const int crescentSpring = 3;
        if (amongComrades) game.JoinResidents(crescentSpring);
        else game.JoinWarGroup(others: 0);
        int held = amongComrades ? garrisonsFort : fort;
        game.OnServer(me => game.Server.Features.Get<Forts>().Decide(me.Realm, held, game.Groups().Of(me), []));
        game.EnterSiege();
        var place = game.Me.Place!;
        var siege = place.Note<Siege>();
        var hero = new Hero(game, byHand == true)
        {
            IsIdle = byHand is null, First = () => siege.Thrower,
            Front = () => siege.Front.Home + Vector2.UnitY * (siege.Front == siege.Goals[0] ? 4 : -4),
        };
        var fight = hero.Fight(() => Instances.Of(place) is null or { IsOver: true }, seconds: 480);
        return fight with { Won = siege.Heart.IsAlive ? 1 : 0 };
    }
}
