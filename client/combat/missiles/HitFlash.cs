/// <summary>Lights a figure up for the blink of an eye when it is hurt.</summary>
public sealed class HitFlash : Component
{
    const float seconds = .16f, brightest = .38f, rest = .4f;

    readonly List<Renderer> renderers = [];
    float left;
    double next;

    public static void Play(CharacterEntity entity)
    {
        if (entity.characterInstance == null) return;
        var flash = entity.characterInstance!.Node.Need<HitFlash>();
        if (Clock.Time < flash.next) return;        // whom many beat would stay pale
        flash.next = Clock.Time + rest;
        flash.Enabled = false;
        flash.Node.CollectBelow(flash.renderers);
        flash.left = seconds;
        flash.Enabled = true;
    }

    protected override void OnStep()
    {
        Show(brightest * left / seconds);
        left -= Clock.Delta;
        if (left <= 0) Enabled = false;
    }

    /// <summary>Models are used again, so none may stay lit.</summary>
    protected override void OnDisabled()
    {
        Show(0);
        renderers.Clear();
    }

    void Show(float flash)
    {
        foreach (var renderer in renderers) renderer.Flash = flash;
    }
}
