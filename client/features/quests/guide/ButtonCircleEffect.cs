using Engine.UI;

/// <summary>A light that runs clockwise round a button.</summary>
public sealed class ButtonCircleEffect : Component
{
    const float duration = .3f, restAtStart = .1f;      // seconds; the first is for one side

    readonly Vector2[] movePathList = new Vector2[4];
    float time;

    /// <param name="effectPos">Two corners that give the size of its way; otherwise that is the button's.</param>
    public void PlayButtonEffect(Node target, float[] effectPos)
    {
        var bounds = Bounds.Of(target, space: Node.Parent);
        var half = effectPos is [var x1, var y1, var x2, var y2] ? new Vector2(x2 - x1, y2 - y1) / 2 : bounds.Extents;
        var mirrored = half with { X = -half.X };
        var middle = bounds.Centre;
        movePathList[0] = middle + mirrored;
        movePathList[1] = middle + half;
        movePathList[2] = middle - mirrored;
        movePathList[3] = middle - half;
        (time, Node.LocalPosition, Node.Active) = (0, new(movePathList[0], 0), !bounds.IsNone);
    }

    public void StopButtonEffect() => Node.Active = false;

    protected override void OnStep()
    {
        time = (time + Clock.Delta) % (restAtStart + duration * movePathList.Length);
        float sides = Math.Max(0, time - restAtStart) / duration;
        int side = (int)sides % movePathList.Length;
        Node.LocalPosition = new(Vector2.Lerp(movePathList[side], movePathList[(side + 1) % movePathList.Length], sides % 1), 0);
    }
}
