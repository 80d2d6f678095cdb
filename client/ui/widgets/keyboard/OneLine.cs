using Engine.UI;

/// <summary>Fields for names, which stand on one line.</summary>
public static class OneLine
{
    /// <summary>The field itself takes no break; a typed "\n" would become one where the text is shown.</summary>
    public static void KeepToOneLine(this TextInput input) => input.Changed += text => input.Value = text.Replace(@"\n", "");
}
