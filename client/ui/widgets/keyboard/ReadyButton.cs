using Engine.UI;

/// <summary>Buttons for what was typed.</summary>
public static class ReadyButton
{
    /// <summary>It is greyed while the field holds nothing that it could work on.</summary>
    public static void Awaits(this Button button, TextInput input, Predicate<string> isEnough)
    {
        input.Changed += Refresh;
        Refresh(input.Value);

        void Refresh(string text) => button.Interactive = isEnough(text);
    }
}
