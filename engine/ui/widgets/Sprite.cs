namespace Engine.UI;

/// <summary>How a sprite fills its widget.</summary>
public enum SpriteKind
{
    /// <summary>Corners keep their size, the rest stretches; pictures without insets stretch whole.</summary>
    Sliced,
    /// <summary>Repeated at its own size.</summary>
    Tiled,
}

/// <summary>Which way <see cref="Sprite.FillAmount"/> fills a sprite.</summary>
public enum Filling { Right, Left, Up, Down, Clockwise, Counterclockwise }

/// <summary>A picture from an atlas. An empty name draws nothing.</summary>
public class Sprite : Widget
{
    Atlas? atlas;
    string spriteName = "", instead = "", before = "";
    SpriteKind kind;
    Filling filling;
    float fillAmount = 1;
    bool flip;

    /// <summary>None: the interface's own.</summary>
    [Setting] public Atlas Atlas
    {
        get => atlas ?? Atlas.Default;
        set
        {
            atlas = value;
            MarkChanged();
        }
    }

    [SpriteName, Setting] public string SpriteName { get => spriteName; set => Repaint(ref spriteName, value ?? ""); }

    [Setting] public SpriteKind Kind { get => kind; set => Repaint(ref kind, value); }

    /// <summary>How much is there, 0 to 1. A sliced sprite gets shorter, any other is cut off.</summary>
    [Setting]
    public float FillAmount
    {
        get => fillAmount;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (fillAmount == value) return;
            fillAmount = value;
            MarkChanged();
        }
    }

    [Setting] public Filling Filling { get => filling; set => Repaint(ref filling, value); }

    /// <summary>Mirrored from left to right.</summary>
    [Setting] public bool Flip { get => flip; set => Repaint(ref flip, value); }

    /// <summary>What the control beside it shows for its state; empty: the sprite itself.</summary>
    internal string Instead
    {
        get => instead;
        set
        {
            if (instead == value) return;
            Fades.Begin(this, back: before == value);
            (before, instead) = (instead, value);
            MarkChanged();
        }
    }

    public SpriteImage? Image => ImageFor(instead);

    /// <summary>Takes the size in which its picture was drawn.</summary>
    public void FitToPicture()
    {
        if (Image is { } image) Size = image.Size;
    }

    protected internal override void Draw(Quads quads)
    {
        if (fillAmount <= 0) return;
        // the sprite itself stays whole while another fades in over it or out again
        var (under, over, part) = instead == "" ? (instead, before, 1 - Passed) : (before, instead, Passed);
        if (part < 1 && ImageFor(under) is { } low) SpriteDrawing.Draw(quads, this, low);
        if (part == 0 || ImageFor(over) is not { } high) return;
        quads.Fade(part);
        SpriteDrawing.Draw(quads, this, high);
    }

    SpriteImage? ImageFor(string state) => Atlas.Find(state != "" ? state : spriteName);
}
