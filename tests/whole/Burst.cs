/*
 * Plays random bursts of events against a running game and reports what no longer works. Play
 * turns a seed into a quest and a list of steps, and Fault runs such a list in a new game. A step
 * brings one entry of the things table, on the server or in the client, and then lets some frames
 * pass. WhatFails afterwards tries walking, clicking, Esc and the quest. If a list fails, Play
 * runs shorter ones to find the steps that matter.
 */
using System.Numerics;
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Story;

namespace Tests.Whole;

/// <summary>
/// What others and the game do to a player, several things at once while he is on a quest. He answers what asks, and then everything has to
/// work as ever.
/// </summary>
public sealed class Burst : IDisposable
{
    /// <summary>
    /// Play adds 1 to the first, so eight things can come. The second is an exclusive bound, so at
    /// most 39 frames lie between two.
    /// </summary>
    const int mostThings = 8, mostFramesApart = 40;

    /// <summary>A hunt, a talk, something to gather, a boss.</summary>
    static readonly int[] quests = [107, 111, 113, 134];

    /// <summary>
    /// Steps hold an index into this table, so adding, removing or moving an entry changes what a
    /// given seed plays.
    /// </summary>
    static readonly (string Name, Action<Burst> Bring)[] things =
    [
        ("an invitation", static burst => burst.Others(static (other, me) => other.Ask(Invitation(me)))),
        ("a friend", static burst => burst.Others(static (other, me) => other.Ask(new CGAddFriend { PlayerID = me.Id }))),
        ("a question", static burst => burst.Server(static me => me.Send(new GCReEnrollGreatWall()))),
        ("a title", static burst => burst.Server(static me =>
        {
            // Each counter grows on every call, from 0 to 100 and then to 1100, so a repeated
            // title step raises the counts again before Did reports the deed.
            foreach (var counter in Enum.GetValues<GloryCounter>())
                me.Kept<Renown>().Counts[counter] = me.Kept<Renown>().Counts.GetValueOrDefault(counter) * 10 + 100;
            me.Did(new RoseInIdentity());
        })),
        ("a cut line", static burst => burst.game.Server.DropAll()),
        ("a death", static burst => burst.Server(static me => me.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.HP], me))),
        ("a level", static burst => burst.Server(static me => me.Server.Features.Get<Levels>().Raise(me, me.Level + 1))),
        ("a journey", static burst => burst.Server(static me => me.Enter(me.Place!.Scene.Id == oasis ? city : oasis))),
        ("a talk", static burst => DialogueManager.Instance.ShowDialogueUI([1011, 1013], null, waitTime: 0)),
        ("a team's vote", static burst => burst.Server(static me =>
        {
            var teams = me.Server.Features.Get<Teams>();
            // Without a team he is admitted to one that another resident of the place founds and
            // leads. If nobody is free for that, he stays without a team and no vote is asked.
            if (teams.Of(me) is null && me.Place!.Players.FirstOrDefault(other => other.IsResident && teams.Of(other) is null) is { } captain)
                teams.Admit(teams.Found(captain, Team.NoTarget), me);
            teams.Of(me)?.Captain.Ask(new CGMakeTeamConfirm { Type = (int)VoteKind.TeamDungeon, Param = 21 });
        })),
        ("a foe", static burst => burst.Server(static me => me.Server.Features.Get<Battles>().Join(me))),
        ("a window", static burst => UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI)),
        ("a click on the quest", static burst => burst.ClickTracker()),
        ("a step", static burst => burst.game.Hold(5, Key.W)),
    ];

    const int city = 1001, oasis = 1002;

    readonly TestGame game;
    readonly Controls hand;
    readonly WayBack wayBack;

    Burst(int quest)
    {
        game = TestGame.InWorld(level: 30, residents: true, language: DeviceLanguage.English);
        (hand, wayBack) = (new(game), new(game));
        SystemSettingManager.Instance.IsTouchOperator = true;
        game.Give(quest);
        game.Pass(seconds: 2);
        // The quest is clicked before any step comes, so that the burst meets him while he is
        // following it.
        ClickTracker();
        game.Pass(seconds: 2);
    }

    /// <summary>One thing, and the frames until the next.</summary>
    readonly record struct Step(int Thing, int Frames)
    {
        public override string ToString() => $"{things[Thing].Name} ({Frames})";
    }

    /// <summary>Gives the fault that a burst has left, with the fewest things that lead to it; none when all is well.</summary>
    public static string? Play(int seed)
    {
        var random = new Random(seed);
        int quest = quests[random.Next(quests.Length)];
        // Gives 2 to 8 steps. The factor random.Next(2) is 0 half of the time, so about half of
        // the things are followed by the next within the same frame.
        List<Step> steps = [.. Enumerable.Range(0, random.Next(2, mostThings + 1))
            .Select(_ => new Step(random.Next(things.Length), random.Next(2) * random.Next(mostFramesApart)))];
        if (Fault(quest, steps) is not { } fault) return null;
        // Leaves out one step at a time, from the last to the first, and keeps the shorter list if
        // it still fails. If only B of A, B, C matters, then A, B fails and is kept, A alone
        // passes, and B alone fails and remains. Going backwards keeps the indices of the untried
        // steps valid. Every trial starts a whole new game.
        for (int at = steps.Count - 1; at >= 0 && steps.Count > 1; at--)
        {
            List<Step> fewer = [.. steps[..at], .. steps[(at + 1)..]];
            // Any fault counts here, even another than the first, and the report then tells the
            // latest one.
            if (Fault(quest, fewer) is not { } same) continue;
            (steps, fault) = (fewer, same);
        }
        return $"Burst {seed}, on quest {quest}, after {string.Join(", ", steps)}: {fault}";
    }

    static string? Fault(int quest, List<Step> steps)
    {
        string? fault = null;
        using var burst = new Burst(quest);
        try
        {
            foreach (var (thing, frames) in steps)
            {
                things[thing].Bring(burst);
                if (frames > 0) burst.game.Frames(frames);
            }
            fault = burst.WhatFails();
        }
        catch (Exception e) when (e is not Refusal) { fault = e.ToString(); }
        // An error that the game has logged goes before an exception or a control that did
        // nothing.
        return burst.game.TakeErrors() is [var error, ..] ? error : fault;
    }

    public void Dispose() => game.Dispose();

    static CGInviteJoinTeam Invitation(Player guest)
    {
        var invitation = new CGInviteJoinTeam();
        invitation.AddBeInviterIds(guest.Id);
        return invitation;
    }

    /// <summary>Nothing happens to who is away, and a rule's refusal is no fault.</summary>
    void Server(Action<Player> deed)
    {
        long id = EntityManager.UserId;
        try
        {
            // The player is looked up anew for each deed, since an earlier step may have cut his
            // line or sent him travelling. A deed that finds him dead, loading or gone is dropped
            // silently.
            game.Server.Ask(() =>
            {
                if (game.Server.World.Players.FirstOrDefault(player => player.Id == id) is { IsAlive: true, IsLoading: false } me) deed(me);
                return true;
            });
        }
        catch (Refusal) { }
    }

    void Others(Action<Player, Player> deed) => Server(me =>
    {
        // The other must stand in the same place. If no resident there is free, nothing happens.
        if (me.Place!.Players.FirstOrDefault(static other => other is { IsResident: true, IsBusy: false }) is { } other) deed(other, me);
    });

    /// <summary>A team that he has joined has taken its place.</summary>
    void ClickTracker()
    {
        // The tab is clicked only while no MissionUI is there, to bring it up. If no target fits,
        // the click is left out without an error.
        if (Node.FindComponent<MissionUI>() is null) Click(static node => node.Name == "Mission_Tab");
        Click(static node => node.GetAbove<MissionUI>() is not null);

        void Click(Predicate<Node> isMeant)
        {
            if (hand.Targets().Find(target => isMeant(target.Node)) is { Node: not null } target) hand.Click(target.Pixel);
        }
    }

    string? WhatFails()
    {
        (string What, Func<bool> Works)[] all =
        [
            ("the keys", Walks), ("a click on the ground", GoesWhereHeClicks), ("Esc", AsksWhetherToQuit), ("his quest", FollowsHisQuest),
        ];
        // The query is lazy: it stops at the first check that fails, so OpenScreens is read right
        // then and later checks are not run.
        return all.Where(one => !WorksSoon(one.Works)).Select(static one => $"{one.What} did nothing, before {WayBack.OpenScreens}")
            .FirstOrDefault();
    }

    /// <summary>Something may still come, which he answers first.</summary>
    bool WorksSoon(Func<bool> works)
    {
        // Up to five rounds, each clearing the screen first and waiting 40 frames after a failure.
        for (int tries = 0; tries < 5; tries++)
        {
            wayBack.Take();
            if (works()) return true;
            hand.Wait(40);
        }
        return false;
    }

    bool Walks()
    {
        // One free direction is enough, as the others may be blocked where he stands.
        Key[] ways = [Key.W, Key.S, Key.A, Key.D];
        return Array.Exists(ways, way => Moves(() => game.Hold(20, way)));
    }

    bool GoesWhereHeClicks()
    {
        var middle = hand.Window / 2;
        Vector2[] around = [new(0, 120), new(160, 60), new(-160, 60), new(0, -60)];
        // A point with a node of the interface under it is passed over, since the click would go
        // there and not to the ground.
        return Array.Exists(around, way => Pointers.NodeAt(middle + way) is null && Moves(() =>
        {
            hand.Click(middle + way);
            hand.Wait(20);
        }));
    }

    static bool Moves(Action deed)
    {
        var from = EntityManager.User!.position;
        deed();
        // User is read again after the deed, and a shift of .3 or less does not count as walking.
        return Vector3.Distance(from, EntityManager.User!.position) > .3f;
    }

    bool AsksWhetherToQuit()
    {
        const int quit = 42;
        game.Hold(1, Key.Escape);
        hand.Wait(10);
        // Esc has to bring up the quit question itself, and a second Esc has to close it. Any
        // other box makes this try fail, and WorksSoon clears it before the next.
        if (game.Box != LangStringDefine.GetString(quit)) return false;
        game.Hold(1, Key.Escape);
        hand.Wait(10);
        return game.Box is null;
    }

    bool FollowsHisQuest()
    {
        ClickTracker();
        hand.Wait(10);
        // Being led, a dialogue or an open box each count as an answer to the click.
        return MissionManager.Instance.GetIsAutoMission() || DialogueManager.HasHisAttention || game.Box is not null;
    }
}
