using Engine.UI;

/// <summary>Measures texts with a label that has their font, and cuts them where a line ends.</summary>
public static class FontUtility
{
    /// <summary>The size of a text in that label, which shows it from now on.</summary>
    public static Vector2 Measure(Label label, string text)
    {
        label.Text = text;
        return label.Size;
    }

    /// <summary>
    /// The text alone, with the width that is left beside it; or, when it is too wide, the longest beginning that is narrower
    /// than the line, and the rest. Cuts are so many letters apart, counted from the end.
    /// </summary>
    public static List<string> SubString(string text, int subWidth, int width, out int surplusWidth, Label template)
    {
        if (Fits(text, width, out surplusWidth, template)) return [text];
        int cut = text.Length - subWidth * First(text.Length / subWidth, steps => Measure(template, text[..^(steps * subWidth)]).X < width);
        if (char.IsLowSurrogate(text[cut]) && cut > 0) cut--;       // never through the middle of a sign
        return [text[..cut], text[cut..]];
    }

    /// <summary>
    /// As <see cref="SubString"/> for texts that run to the left: the shortest end that fills the line to within 5, and what stands
    /// before it.
    /// </summary>
    public static List<string> SubStringArab(string text, int subWidth, int width, out int surplusWidth, Label template)
    {
        if (Fits(text, width, out surplusWidth, template)) return [text];
        int cut = text.Length - subWidth * First(text.Length / subWidth,
            steps => Measure(template, text[^(steps * subWidth)..]).X >= width - 5);
        if (char.IsLowSurrogate(text[cut]) && cut > 0) cut--;
        return [text[cut..], text[..cut]];
    }

    /// <summary>A new label that writes like the template.</summary>
    public static Label CreateUILabel(Node go, Label template)
    {
        var label = go.Add<Label>();
        (label.FontSize, label.Bold, label.Italic) = (template.FontSize, template.Bold, template.Italic);
        (label.LetterSpacing, label.LineSpacing) = (template.LetterSpacing, template.LineSpacing);
        (label.Colour, label.Fit, label.Pivot) = (template.Colour, template.Fit, template.Pivot);
        return label;
    }

    static bool Fits(string text, int width, out int surplusWidth, Label template)
    {
        float whole = Measure(template, text).X;
        surplusWidth = whole <= width ? (int)(width - whole) : 0;
        return whole <= width;
    }

    /// <summary>The first of 1, 2 and so on for which it is true; for all after it, it is true as well.</summary>
    static int First(int count, Func<int, bool> isSo)
    {
        int low = 1, high = count + 1;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (isSo(middle)) high = middle;
            else low = middle + 1;
        }
        return low <= count ? low : throw new ArgumentOutOfRangeException(nameof(count), "No piece of the text fits the line.");
    }
}
