/// <summary>One picture of a <see cref="TextureLerpEffect"/>: the seconds that it stays, and that it takes to become the next.</summary>
public sealed class SingleTextureLerpData
{
    [Setting] public Texture? texture;
    [Setting] public float stayTime;
    [Setting] public float changeToNextTime;
}

/// <summary>Shows pictures on its node's board, one after the other, each blending into the next.</summary>
public sealed class TextureLerpEffect : Component
{
    [Setting] public SingleTextureLerpData[] textureDatas = [];

    Board render = null!;
    int firstIndex;

    /// <summary>Seconds since the current picture came.</summary>
    float shown;

    protected override void OnWake() => render = Node.Need<Board>();

    protected override void OnStep()
    {
        if (textureDatas.Length == 0) return;
        shown += Clock.Delta;
        var current = textureDatas[firstIndex];
        if (shown >= current.stayTime + current.changeToNextTime)
        {
            shown -= current.stayTime + current.changeToNextTime;
            firstIndex = (firstIndex + 1) % textureDatas.Length;
            current = textureDatas[firstIndex];
        }
        (render.Picture, render.Next) = (current.texture, textureDatas[(firstIndex + 1) % textureDatas.Length].texture);
        render.Blend = current.changeToNextTime > 0 ? Math.Clamp((shown - current.stayTime) / current.changeToNextTime, 0, 1) : 0;
    }
}
