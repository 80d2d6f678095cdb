/*
 * Logs in to a test game and goes through the creation screen's profession cards and both sex
 * buttons, writing a picture for each pair. Run does the clicking; StandsOnTheStep tells it when a
 * figure has arrived, and only then does the count of frames to rest begin.
 */
using System.Numerics;
using Engine;

namespace Tests.Pages;

/// <summary>Keeps a picture of the creation screen for each profession and sex, once its figure has come to rest.</summary>
static class CreationSheet
{
    const int framesToRest = 300;

    public static int Run(string folder, int outfit)
    {
        var window = new TestWindow { Blind = true };
        using var game = TestGame.AtLogin(window: window, language: DeviceLanguage.English);
        game.Click(game.LogIn("yunxingke"), "login/enter");
        var screen = game.Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI).Node;
        foreach (var (profession, card) in screen.GetAllBelow<CreateProfessionButton>().Index())
        {
            game.Click(card.Node);
            for (int sex = 0; sex < 2; sex++)
            {
                game.Click(screen.GetAllBelow<CreateSexButton>()[sex].Node);
                game.Frames(2);
                game.Click(screen.Find($"previewList/{outfit}")!);
                game.Until(() => Stage.Renderers.Any(StandsOnTheStep));
                game.Frames(framesToRest);
                using var picture = window.Picture();
                // The profession is the card's index, so the first card gives 0-0.png and 0-1.png.
                Pictures.Write(picture, Path.Combine(folder, $"{profession}-{sex}.png"));
            }
        }
        return 0;
    }

    /// <summary>
    /// Needs a node named CharactorPoint in the scenes; without one the lookup throws.
    /// </summary>
    static bool StandsOnTheStep(Renderer renderer) =>
        renderer is FigureRenderer && Vector3.Distance(renderer.Node.Position, Node.FindInScenes("CharactorPoint")!.Position) < 1;
}
