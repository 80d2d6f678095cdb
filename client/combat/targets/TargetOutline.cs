/// <summary>Draws the line round the selected figure in the colour of its name.</summary>
public sealed class TargetOutline : Component
{
    readonly List<Renderer> renderers = [];

    public static void Show(BaseEntity? entity, string colour)
    {
        if (Of(entity) is not { } outline || !Colour.TryParse(colour, out var line)) return;
        outline.Node.CollectBelow(outline.renderers);
        foreach (var renderer in outline.renderers) renderer.Line = line;
    }

    public static void Hide(BaseEntity? entity) => Of(entity)?.OnDisabled();

    /// <summary>Models are used again, so none may keep the line.</summary>
    protected override void OnDisabled()
    {
        foreach (var renderer in renderers) renderer.Line = null;
        renderers.Clear();
    }

    static TargetOutline? Of(BaseEntity? entity) =>
        entity is CharacterEntity { characterInstance: var model } && model != null ? model!.Node.Need<TargetOutline>() : null;
}
