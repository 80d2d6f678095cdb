/*
 * Plays the newcomer through activities that his clicks have begun. SeeThrough makes one decision
 * per turn until the server has counted the activity and he is out of its copy of the scene; in
 * battles it hands the fighting to Charge. Charge, FetchFlag and ClickFigure each make a single
 * move and rely on being called again, and all walk by StepTowards. What to do is read from the
 * server and the open windows, but the doing goes through clicks and keys.
 */
using System.Numerics;
using Engine;
using Server;

namespace Tests.Whole;

/// <summary>In dungeons, towers, the ring and beside his cart he leaves the fighting to auto-fight, and drinks.</summary>
public sealed partial class Newcomer
{
    const int longestOuting = 15, longestWay = 3;       // minutes
    const int strideFrames = 40;

    /// <summary>
    /// Counts the first skill's successful presses in Charge. SeeThrough sets it to zero and
    /// afterwards demands at least one for a battle, so that merely waiting the battle out fails.
    /// </summary>
    int blows;

    int Joins(int activity) => game.OnServer(me => Liveness.Joins(me, activity));

    /// <summary>For long enough to get there. What has no hours always is.</summary>
    bool IsUnderWay(int activity) => game.OnServer(me =>
    {
        var timetable = me.Server.Features.Get<Timetable>();
        // A running period must last more than another 180 seconds, or he would arrive too late;
        // with none running, the timetable's IsOpen decides.
        return timetable.Running(activity) is { } period ? period.End > me.Server.Clock.In(longestWay * 60) : timetable.IsOpen(activity);
    });

    /// <summary>Of a round he does every quest.</summary>
    void SeeThrough(int activity, int joinsBefore, bool isBattle)
    {
        var row = game.Server.Tables.Get<ActivityRow>(activity);
        int scene = PrototypeManager.Instance.GetPrototype<ActivityPrototype>(activity)!.sceneMapId;
        // A round is done at its full number, whatever he had before; anything else needs one more
        // join, so two before make the goal three.
        int goal = row.Round > 0 ? row.Number : joinsBefore + 1;
        blows = 0;
        // Being counted isn't enough: he must also have left the copy. The wait runs after a
        // "continue" as well, so no turn is free.
        for (double end = Minutes + longestOuting; !HasCounted() || game.Me.Place!.IsCopy; Wait(secondsToReact))
        {
            Assert.True(Minutes < end, $"Activity {activity} doesn't end at {game.Me.Position} in {Sight}");
            // The first case that fits wins. Talks, boxes and result windows come before drinking
            // and fighting, as they would lie over the buttons those need.
            if (Screen(EnumUIType.Panel_MissionDialogueUI) is { } talk) Read(talk);
            else if (game.Box is not null) game.Answer(ok: true);
            else if (Screen(EnumUIType.Panel_NPCDialogueUI) is not null) Press("'Deliver'");
            else if (Screen(EnumUIType.RunBusinessSelectPathUI) is not null) Press("btnCancel");       // sells here
            else if (Screen(EnumUIType.GreatWallResultUI) is not null) Press("ok");
            else if (Screen(EnumUIType.ReviveUI) is not null) Press("safeReviveBtn");
            else if (Press("btnQuit") || Press("btnLeave") || Press("btnStart") || HasGathered() && Press("exit")) continue;
            else if (TopWindow() is { } top && news.Contains(top.UIType)) CloseWindow(top);
            else if (Health < thirstyAt) _ = Press("Potion") || Press("rightCornerControl");
            else if (isBattle && IsThere()) Charge();
            else if (IsThere() && !HangUpManager.Instance.IsHangUp) _ = Press("AutoFight") || Press("rightCornerControl");
        }
        Note($"is back from activity {activity}");
        Assert.True(blows > 0 || !isBattle, $"He has never reached a foe in activity {activity}.");

        bool IsThere() => game.Me.Place!.IsCopy || game.Me.Place.Scene.Id == scene;

        bool HasCounted() => Joins(activity) >= goal;

        // What he leaves behind would come by mail.
        bool HasGathered() => HasCounted() && !game.OnServer(me => me.Place!.Things.OfType<Drop>().Any(drop => drop.Owner == me.Id));
    }

    /// <summary>Walks towards the nearest foe as he sees him on the screen, and strikes.</summary>
    void Charge()
    {
        const int reach = 6;
        var foe = game.OnServer(me => me.Place!.Players
            .Where(other => other.IsAlive && me.Server.Features.Get<Sides>().MayStrike(me, other)).MinBy(other => me.DistanceTo(other)));
        // With nobody to strike he stands still this turn, and the loop's time limit still counts.
        if (foe is null) return;
        if (game.Me.DistanceTo(foe) < reach)
        {
            if (Press("FirstSkill")) blows++;
            _ = Press("NormalAttack") || Press("rightCornerControl");
            return;
        }
        StepTowards(foe.Position);
    }

    /// <summary>On the wall: his next move on the way to a flag, or home with it, past all foes.</summary>
    public void FetchFlag()
    {
        const float atFlag = 3.5f, secondsToTake = 2.5f;
        int camp = Armies.PostOf(game.Me)!.Camp;
        var flag = game.Me.Place!.Things.OfType<BattleFlags.Flag>().Where(one => one.Camp != camp).MinBy(game.Me.DistanceTo);
        // The order matters: the dead must revive before they can walk, and a carrier heads home
        // before he looks for another flag.
        if (!game.Me.IsAlive) _ = Press("safeReviveBtn");
        else if (BattleFlags.CarriedBy(game.Me) is not null) StepTowards(game.Server.Features.Get<Battlefields>().Row.StandOf(camp));
        else if (flag is null) Wait(secondsToReact);
        else if (game.Me.DistanceTo(flag) > atFlag) StepTowards(flag.Position);
        else
        {
            // Aims one unit above the flag's foot, then waits while it is being taken.
            var cloth = EntityManager.Instance.GetEntity(flag.Id)!.position + Vector3.UnitY;
            hand.Click(Camera.Main!.WorldToScreen(cloth).AsVector2());
            Wait(secondsToTake);
        }
    }

    /// <summary>The nearest of them, once he is near enough to talk.</summary>
    bool ClickFigure(int row)
    {
        var here = EntityManager.User!.position;
        var figure = EntityManager.Instance.GetEntityForSid(row).MinBy(one => Vector3.Distance(one.position, here));
        if (figure is null) return false;
        var (feet, chest) = (figure.position, figure.position + Vector3.UnitY);
        if (InteractManager.IsInInteractionDistance(figure)) hand.Click(Camera.Main!.WorldToScreen(chest).AsVector2());
        else StepTowards(new(feet.X, feet.Z));
        // True only once the dialogue is up. A step towards the figure, or a click not yet
        // answered, gives false, and the caller has to try again.
        return Screen(EnumUIType.Panel_NPCDialogueUI) is not null;
    }

    void StepTowards(Vector2 place)
    {
        // The keys move him relative to the camera, so the way is measured on the screen: one unit
        // ahead of him, less where he stands. If that is 3 across and 4 up with no depth, the
        // length is 5, and he holds D for 40 * 3 / 5 = 24 frames and W for 32. The place must
        // differ from his own, as a zero vector has no direction.
        var (here, way) = (EntityManager.User!.position, Vector2.Normalize(place - game.Me.Position));
        var seen = Camera.Main!.WorldToScreen(here + new Vector3(way.X, 0, way.Y)) - Camera.Main.WorldToScreen(here);
        game.Hold((int)(strideFrames * Math.Abs(seen.X) / seen.Length()), seen.X > 0 ? Key.D : Key.A);
        game.Hold((int)(strideFrames * Math.Abs(seen.Y) / seen.Length()), seen.Y > 0 ? Key.W : Key.S);
    }
}
