/// <summary>A part of a load: how far it is, and what the screen shows, which follows gently.</summary>
public sealed class LoadStage(float weight = 1)
{
    const float fast = .1f, slow = .003f;       // a frame

    public float Target, Shown;

    public float Part => weight * Shown;

    public void Follow()
    {
        float step = Target >= 1 ? fast : slow;
        Shown = Shown < Target ? Math.Min(Shown + step, Target) : Math.Max(Shown - step, Target);
        Shown = Math.Min(Shown, 1);
    }
}
