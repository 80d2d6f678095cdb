using Engine.UI;

/// <summary>How floating texts of some kinds look and move. The curves run over the seconds since the text appeared.</summary>
public sealed class HUDTextParam
{
    static readonly Curve alpha = new(new CurveKey(1, 1), new CurveKey(3, 0)), still = new(new CurveKey(0, 0), new CurveKey(0, 0)),
        rise = new(new CurveKey(0, 0), new CurveKey(3, 40)), grow = new(new CurveKey(0, 0), new CurveKey(.25f, 1));

    [Setting] public string Name { get; set; } = "Default";
    [Setting] public EnumHUDTarget TargetType { get; set; }

    /// <summary>The kinds that it is for.</summary>
    [Setting] public EnumHUDType[] ParamTypes { get; set; } = [];

    [Setting] public float fontSize { get; set; } = 20;
    [Setting] public bool bold { get; set; }
    [Setting] public EnumHUDOverlay Overlay { get; set; }
    [Setting] public Colour TextColor { get; set; } = Colour.White;

    /// <summary>Colours the text from top to bottom instead.</summary>
    [Setting] public bool applyGradient { get; set; }

    [Setting] public Colour gradientTop { get; set; } = Colour.White;
    [Setting] public Colour gradienBottom { get; set; } = new(.7f, .7f, .7f);
    [Setting] public TextEffect effect { get; set; }
    [Setting] public Colour effectColor { get; set; } = Colour.Black;

    /// <summary>The most that are shown together; 0 for any number.</summary>
    [Setting] public int maxCount { get; set; }

    // Nothing moves by a curve without two keys, so the usual one takes its place.
    [Setting] public Curve AlphaCurve { get; set => field = CurveIsNull(value) ? alpha : value; } = alpha;
    [Setting] public Curve OffsetXCurve { get; set => field = CurveIsNull(value) ? still : value; } = still;
    [Setting] public Curve OffsetYCurve { get; set => field = CurveIsNull(value) ? rise : value; } = rise;
    [Setting] public Curve ScaleCurve { get; set => field = CurveIsNull(value) ? grow : value; } = grow;

    /// <summary>Seconds that a text lives.</summary>
    public float End => Math.Max(Math.Max(AlphaCurve.End, ScaleCurve.End), Math.Max(OffsetXCurve.End, OffsetYCurve.End));

    /// <summary>Never nothing: a widget of no size has no place.</summary>
    public float ScaleAt(float time) => Math.Max(ScaleCurve.At(time), .001f);

    public bool IsSelectHudType(EnumHUDType checkType) => Array.IndexOf(ParamTypes, checkType) >= 0;

    static bool CurveIsNull(Curve? curve) => curve is not { Keys.Count: > 1 };
}
