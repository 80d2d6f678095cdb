namespace Engine.UI;

/// <summary>Lets the text of the label on its node appear letter by letter.</summary>
public sealed class Typewriter : Component
{
    float typed;

    [Setting] public float CharsPerSecond { get; set; } = 20;

    public bool Typing { get; private set; }

    /// <summary>The whole text is there, by time or by <see cref="Finish"/>.</summary>
    public event Action? Finished;

    Label Label => Node.Need<Label>();

    /// <summary>Gives the label a text and begins with its first letter.</summary>
    public void Type(string text)
    {
        (Label.Text, Label.Revealed) = (text, 0);
        (typed, Typing) = (0, true);
    }

    /// <summary>Shows the rest at once.</summary>
    public void Finish()
    {
        if (!Typing) return;
        (Typing, Label.Revealed) = (false, int.MaxValue);
        Finished?.Invoke();
    }

    protected override void OnStep()
    {
        if (!Typing) return;
        typed += CharsPerSecond * Clock.RealDelta;
        if (CharsPerSecond <= 0 || typed >= Label.Block.Text.Length) Finish();
        else Label.Revealed = (int)typed;
    }
}
