using Engine.UI;

/// <summary>A field for a few lines that says how much room is left: the part "textBox".</summary>
public sealed class CountedInput : Component
{
    [Child("lastWord")] readonly Label _lbLastWord = null!;

    [Setting] public int Most { get; set; }

    /// <summary>A Chinese character counts two, and what is too much is cut off. Else the count only warns.</summary>
    [Setting] public bool Cuts { get; set; } = true;

    public string Value
    {
        get => Input.Value;
        set => Take(value);
    }

    TextInput Input => Node.Get<TextInput>()!;

    /// <summary>Takes whole characters from the end until the text fits.</summary>
    static string Cut(string text, int most)
    {
        int length = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            most -= Utilities.GetTextLength(rune.ToString());
            if (most < 0) break;
            length += rune.Utf16SequenceLength;
        }
        return text[..length];
    }

    protected override void OnStart()
    {
        Input.Changed += Take;
        Take(Value);
    }

    void Take(string text)
    {
        if (Cuts) text = Cut(text, Most);
        if (Input.Value != text) Input.Value = text;
        int left = Most - (Cuts ? Utilities.GetTextLength(text) : text.Length);
        UIUtility.SetLabelText(_lbLastWord, Lang.WARGROUP_MODIFY_DECALARATION_LASTWORD.With(left), left >= 0);
    }
}
