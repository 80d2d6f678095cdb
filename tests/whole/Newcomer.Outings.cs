using Server;

namespace Tests.Whole;

/// <summary>In dungeons, towers, the ring and beside his cart he leaves the fighting to auto-fight, and drinks.</summary>
public sealed partial class Newcomer
{
    const int longestOuting = 10;       // minutes

    void SeeThrough(int activity)
    {
        for (double end = Minutes + longestOuting; !HasCounted() || game.Me.Place!.IsCopy; Wait(secondsToReact))
        {
            Assert.True(Minutes < end, $"Activity {activity} doesn't end at {game.Me.Position} in {Sight}");
            if (Screen(EnumUIType.Panel_MissionDialogueUI) is { } talk) Read(talk);
            else if (game.Box is not null) game.Answer(ok: true);
            else if (Screen(EnumUIType.Panel_NPCDialogueUI) is not null) Press("'Deliver'");
            else if (Screen(EnumUIType.RunBusinessSelectPathUI) is not null) Press("btnCancel");       // sells here
            else if (Press("btnQuit") || Press("btnStart") || HasCounted() && Press("clock/exit")) continue;
            else if (TopWindow() is { } top && news.Contains(top.UIType)) CloseWindow(top);
            else if (Health < thirstyAt) _ = Press("Potion") || Press("rightCornerControl");
            else if (game.Me.Place!.IsCopy && !HangUpManager.Instance.IsHangUp) _ = Press("AutoFight") || Press("rightCornerControl");
        }
        Note($"is back from activity {activity}");

        bool HasCounted() => game.OnServer(me => Liveness.Joins(me, activity)) > 0;
    }
}
