using Tests.Screens;

namespace Tests.ClientRoom.Features.Pets;

public sealed class WardrobeScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.Panel_SurfaceUI),
        new Sample(EnumUIType.Panel_SurfaceUI, 501, 3) with { Name = "LockedMount" },
        new Sample(EnumUIType.Panel_SurfaceUI).After("toggleWings"),
        new Sample(EnumUIType.Panel_SurfaceUI).After("toggleTransformers"),
        new(EnumUIType.FancyDressUI),
    ];
}
