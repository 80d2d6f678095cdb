/*
 * Gives the random player his rarer moves. Most go through OnTheRoad, which first brings him back
 * into play, then runs a deed on his server-side player and lets 20 frames pass for the client to
 * follow. The setbacks work on the connection or the client instead, and leave or interrupt the
 * main state.
 */
using Engine;
using Engine.UI;
using Server;

namespace Tests.Whole;

/// <summary>What chance alone would hardly ever bring about: company, far places, and setbacks.</summary>
public sealed partial class CarelessPlayer
{
    /// <summary>
    /// City 1001 stands twice, so it is drawn two times in five.
    /// </summary>
    static readonly int[] maps = [1001, 1001, 1002, 1003, 1004];

    /// <summary>
    /// The constructor gives each of these the same weight, and Play runs each once more at the
    /// end, in this order.
    /// </summary>
    Action[] Setbacks => [CutTheLine, ChangeTheCharacter, ChangeTheLanguage];

    /// <summary>Only where he is free to go; a rule's refusal is no fault.</summary>
    void OnTheRoad(Action<Player> deed)
    {
        wayBack.Take();
        // Read only after the way back, which may have brought in another character.
        long id = EntityManager.UserId;
        try
        {
            game.Server.Ask(() =>
            {
                var me = game.Server.World.Players.FirstOrDefault(player => player.Id == id);
                if (me is { IsAlive: true, IsLoading: false, Place.IsCopy: false }) deed(me);
                return true;
            });
        }
        catch (Refusal) { }
        hand.Wait(20);
    }

    void TalkToSomebody()
    {
        // Stays 0 if the deed was not run or was refused.
        long met = 0;
        OnTheRoad(me =>
        {
            // At most three players are taken, so that a crowd does not outweigh the characters of
            // the place.
            Figure[] people = [.. me.Place!.Npcs.Where(npc => !npc.IsMonster), .. me.Place.Players.Where(other => other != me).Take(3)];
            var somebody = Pick(people);
            // Aims one unit beside the other, and takes his very position if no ground is found
            // near that.
            me.JumpTo(me.Place.Ground.Nearest(somebody.Position - System.Numerics.Vector2.UnitY) ?? somebody.Position);
            met = somebody.Id;
        });
        if (EntityManager.Instance.GetEntity(met) is not { } entity) return;
        TargetManager.Instance.SelectTarget(entity);
        hand.Wait(20);
        if (hand.Targets().FindAll(target => target.Node.GetAbove<NPCDialogueMenuItem>() is not null) is not { Count: > 0 } options) return;
        hand.Click(Pick(options).Pixel);
        hand.Wait(10);
    }

    /// <summary>Keeps his hands still until a way that he has clicked may have ended.</summary>
    void LetHimselfBeLed() => hand.Wait(300);

    void Travel() => OnTheRoad(me =>
    {
        var place = me.Server.Places.Get(me.Realm, Pick(maps));
        me.Enter(place, place.Scene.Start);
    });

    void JoinATeam() => OnTheRoad(me =>
    {
        var teams = me.Server.Features.Get<Teams>();
        var team = teams.Of(me) ?? teams.Found(me, Team.NoTarget);
        // Fills the team up to three: a new team of one takes two, a full one none. The list is
        // made before anyone is admitted, because the filter asks for the very membership that
        // Admit changes.
        foreach (var mate in me.Place!.Players.Where(other => teams.Of(other) is null).Take(3 - team.Members.Count).ToList())
            teams.Admit(team, mate);
    });

    void JoinAWarGroup() => OnTheRoad(me =>
    {
        var groups = me.Server.Features.Get<WarGroups>();
        if (groups.Of(me) is not null) return;
        var theirs = me.Place!.Players.Select(groups.Of).FirstOrDefault(group => group is not null);
        // Where a group is present he joins it half of the time, and otherwise founds his own.
        if (theirs is null || random.Next(2) == 0) groups.Found(me, $"Band {random.Next(1000)}", "");
        else groups.Admit(theirs, me);
    });

    void EnterADungeon() => OnTheRoad(me =>
    {
        var row = Pick([.. me.Server.Tables.All<DungeonRow>().Where(dungeon => dungeon.ActId != 0)]);
        me.Server.Features.Get<Dungeons>().Enter(row, me.Server.Features.Get<Teams>().Party(me));
    });

    void TurnTheDay() => game.Skip(TimeSpan.FromDays(1));

    void CutTheLine()
    {
        game.Server.DropAll();
        // Waits until the client has noticed the cut, by a box or by leaving the main state.
        game.Until(() => game.Box is not null || game.State != GameStateManager.MainGameState);
    }

    /// <summary>Takes the other one of two, which he makes the first time.</summary>
    void ChangeTheCharacter()
    {
        string present = EntityManager.User!.entityName;
        GameStateManager.Instance.SetActiveState(GameStateManager.ReSelectPlayerState);
        var roles = game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI).Node.GetAllBelow<SelectRoleItem>();
        // The role whose toggle is off is the one that he was not playing.
        game.Click(roles.First(role => !role.Node.Get<Toggle>()!.Value).Node);
        wayBack.Take();
        Assert.NotEqual(present, EntityManager.User!.entityName);
    }

    void ChangeTheLanguage()
    {
        string before = Title();
        // Single relies on there being exactly two languages; a third would make it throw.
        Game.Instance.SetCurLanguage(languages.Single(other => other != Game.Instance.ShowLanguage));
        Game.Instance.ChangeLanguage();
        // The main state has to be left first, or the title could be read from the old screen.
        game.Until(() => game.State != GameStateManager.MainGameState);
        wayBack.Take();
        Assert.NotEqual(before, Title());

        static string Title() => Children.Find(Node.FindComponent<MainUI>()!.Node, "Mission_Tab/Label")!.Get<Label>()!.Text;
    }
}
