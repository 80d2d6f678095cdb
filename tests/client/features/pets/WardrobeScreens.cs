/*
 * Lists the samples of the surface panel, bare and with arguments 501 to 503, and the fancy dress
 * window.
 */
using Tests.Screens;

namespace Tests.ClientRoom.Features.Pets;

public sealed class WardrobeScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.Panel_SurfaceUI),
        new(EnumUIType.Panel_SurfaceUI, 501, 3),
        new(EnumUIType.Panel_SurfaceUI, 502),
        new(EnumUIType.Panel_SurfaceUI, 503),
        new(EnumUIType.FancyDressUI),
    ];
}
