using Engine.UI;

/// <summary>Fills a bar and its label in one call.</summary>
public static class Shares
{
    /// <summary>Writes "30/120" into the bar's label. A bar of nothing is empty.</summary>
    public static void ShowShare(this ProgressBar bar, long value, long most)
    {
        bar.Value = most > 0 ? (float)((double)value / most) : 0;
        bar.Node.GetBelow<Label>(inactiveToo: true)?.Text = $"{value}/{most}";
    }

    /// <summary>At the end of a scale there is nothing left to count.</summary>
    public static void ShowFull(this ProgressBar bar)
    {
        bar.Value = 1;
        bar.Node.GetBelow<Label>(inactiveToo: true)?.Text = Lang.IdentityAdvanceMax;
    }
}
