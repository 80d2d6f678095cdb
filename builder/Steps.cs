namespace Builder;

/// <summary>What the builder can make. The first step whose pattern fits a source takes it; a new kind joins with its line.</summary>
public static class Steps
{
    public static readonly Step[] All =
    [
        Step.Each("art/textures/*.svg", Art.MakeTexture),
        new Step("art/*.svg", Art.MakeAtlases),
        new("screens/*.xml", Templates.Make),
        new("controls/*.xml", Templates.Make),
        new("Resources/*UI.xml", Templates.Make),
        new("Resources/Prefabs/*.xml", Templates.Make),
        new("Resources/Data/*.xml", Templates.Make),
        new("effects/*.xml", Templates.Make),
        new("movies/*.xml", Templates.Make),
        Step.Each("Resources/*.svg", Art.MakeTexture),
        new("tables/*.xml", TablesStep.Make),
        Step.Each("*.xml", static (source, package) =>
        {
            _ = source.Xml;
            Plain("text", source, package);
        }),
        Step.Each("*.txt", static (source, package) => Plain("text", source, package)),
        Step.Each("*.json", static (source, package) => Plain("text", source, package)),
        new("*.model", ModelStep.Models),
        new("*.animators", ModelStep.Animators),
        Step.Each("*.effect", EffectStep.Make),
        Step.Each("*.map", MapStep.Make),
        Step.Each("*.music", Sounds.Music.Make),
        Step.Each("*.sound", Sounds.Effect.Make),
        Step.Each("*.bytes", static (source, package) => Plain("bytes", source, package)),
    ];

    static void Plain(string kind, Source source, PackageWriter package) => package.Add(kind, source.Name, source.File, source.Bytes);
}
