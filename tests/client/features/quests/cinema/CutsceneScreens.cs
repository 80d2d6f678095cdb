/*
 * Supplies one sample of the subtitle screen, taken 8.5 seconds into cutscene 2, which plays
 * without a callback.
 */
using Tests.Screens;

namespace Tests.ClientRoom.Features.Story;

public sealed class CutsceneScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        Sample.Of(EnumUIType.SubTitleUI, game =>
        {
            CinemaManager.Instance.PlayCutscene(2, null, null);
            game.Pass(seconds: 8.5);
        }).After("mask"),
    ];
}
