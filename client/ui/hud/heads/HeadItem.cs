using Engine.UI;

/// <summary>The widget of a head plate's row.</summary>
public abstract class HeadItem : Component
{
    /// <summary>The room that it takes in the stack.</summary>
    public abstract int GetItemHeight();

    protected static string Coloured(string text, string colour) => colour == "" ? text : $"[{colour}]{text}";
}

/// <summary>A single text.</summary>
public abstract class HeadText : HeadItem
{
    Label label = null!;

    public void SetTitle(string name, string colour) => label.Text = Coloured(name, colour);

    public override int GetItemHeight() => (int)label.FontSize;

    protected override void OnWake() => label = Node.GetBelow<Label>()!;
}

/// <summary>The war group's name over a head.</summary>
public sealed class UIHeadWarGroup : HeadText;

/// <summary>The owner's name over a head.</summary>
public sealed class UIHeadMasterName : HeadText;

/// <summary>The title over a head.</summary>
public sealed class UIHeadTitle : HeadText;
