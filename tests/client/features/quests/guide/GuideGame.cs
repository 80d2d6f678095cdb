/*
 * Holds the shared moves of the guide and battle tests: reading the current step and event,
 * starting a lesson and playing on until something happens. Lessons begin on the server and appear
 * on the client later, so ShowStep sends the first half and AwaitStep waits for the second.
 * FightUntil repeats Fight, which picks its move by the current event.
 */
using System.Numerics;
using Engine;
using Server;

namespace Tests.ClientRoom.Features.Story;

/// <summary>What tests of the guide and the first battle do with a game.</summary>
static class GuideGame
{
    public const int OldGate = 1900, City = 1001;

    /// <summary>The step on the screen; 0 for none.</summary>
    public static int Step => NoviceGuideUI.Shown?.Step?.PrototypeId ?? 0;

    public static int Event => ModuleHelper.dungeonModule!.CurrentEventId;

    /// <summary>
    /// Passing a folder lets a later game take up the same server data.
    /// </summary>
    public static TestGame NewCharacter(EnumProfession profession = EnumProfession.JianDun, string? folder = null, bool residents = false) =>
        TestGame.InWorld(server => server.Settings = server.Settings with { TellsStory = true }, folder,
            language: DeviceLanguage.English, residents: residents, profession: profession);

    public static Node Button(string sign) => UIControlCenter.UIManager.GetButtonScript(sign)!.Node;

    extension(TestGame game)
    {
        public void ShowStep(int step)
        {
            game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, step));
            game.AwaitStep(step);
        }

        public void AwaitStep(int step)
        {
            game.ReadOnUntil(() => Step == step);
            game.Frames(5);
        }

        // The condition is tested again before each move, so no blow falls after the goal is
        // reached, and none while a scene loads.
        public void FightUntil(Func<bool> done) => game.ReadOnUntil(done, meanwhile: () =>
        {
            if (!done() && !TestGame.IsLoading) game.Fight();
        });

        /// <summary>One move in the first battle: what the guide asks, or a blow at whatever stands there.</summary>
        public void Fight()
        {
            // Other events get no move. Without a button named by the lesson, frames 0, 3, 6 and
            // so on use FirstSkill, the rest NormalAttack.
            if (Event == 101) HodgepodgeManager.Instance.FirstStoryProcess?.SkipStory();
            else if (Event == 103) game.Hold(10, Key.W);
            else if (Event is 105 or 107 or 109)
                game.ClickAt(Button(NoviceGuideUI.Shown?.Step?.buttonId
                    ?? (Clock.Frame % 3 == 0 ? "FirstSkill" : "NormalAttack")).Position);
        }

        public void HoldDown(Node button)
        {
            // A drag over no distance is a button held down for 80 frames.
            var pixel = Engine.UI.UIRoot.Current!.ToPixels(button.Position);
            game.DragMouse(pixel, Vector2.Zero, frames: 80);
        }
    }
}
