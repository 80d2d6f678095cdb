/// <summary>The widget for effects that a screen's file holds: it clips only when asked to, and can stay at a fixed queue.</summary>
public sealed class UIParticleSystem : UIParticleWidget
{
    [Setting] public bool mIsClip { get; set; }
    [Setting] public bool mIsFixedDepth { get; set; }
    [Setting] public int mFixedDepth { get; set; } = 4000;

    public void Init() => initComponent();

    public void SetFixedDepth(int depth) => (mIsFixedDepth, mFixedDepth) = (true, depth);

    public void CloseFixedDepth() => mIsFixedDepth = false;

    public override void updataDepth()
    {
        if (mIsFixedDepth) _renders.UpdateDepth(mFixedDepth);
        else base.updataDepth();
        _renders.UpdateClipArea(mIsClip);
    }
}
