using System.Numerics;

namespace Engine.UI;

/// <summary>
/// A text, with colours in it like "[7BE08A]gain[-]". Its size is right as soon as the text is set. It is as large as
/// its text until it is given a width; then the text breaks there. Its pivot also says how its lines are aligned.
/// </summary>
public class Label : Widget
{
    string text = "";
    TextLook? instead, before;
    float fontSize = 18, letterSpacing, lineSpacing;
    int maxLines, revealed = int.MaxValue;
    bool bold, italic, plain;
    TextFit fit;
    TextEffect effect;
    Colour effectColour = TextInk.Outline, top = Colour.White, bottom = Colour.White;
    TextBlock? block;

    [Setting] public string Text { get => text; set => Remake(ref text, value ?? ""); }

    [Setting] public float FontSize { get => fontSize; set => Remake(ref fontSize, value); }

    [Setting] public bool Bold { get => bold; set => Remake(ref bold, value); }

    [Setting] public bool Italic { get => italic; set => Remake(ref italic, value); }

    [Setting] public float LetterSpacing { get => letterSpacing; set => Remake(ref letterSpacing, value); }

    [Setting] public float LineSpacing { get => lineSpacing; set => Remake(ref lineSpacing, value); }

    /// <summary>0 for any number.</summary>
    [Setting] public int MaxLines { get => maxLines; set => Remake(ref maxLines, value); }

    /// <summary>
    /// Brackets mean nothing here: for what players have written. Inside other words it takes <see cref="Markup.Literal"/>.
    /// </summary>
    [Setting] public bool Plain { get => plain; set => Remake(ref plain, value); }

    [Setting] public TextFit Fit { get => fit; set => Remake(ref fit, value); }

    [Setting] public TextEffect Effect { get => effect; set => Repaint(ref effect, value); }

    [Setting] public Colour EffectColour { get => effectColour; set => Repaint(ref effectColour, value); }

    /// <summary>Tints the letters' tops, for texts whose colour runs downwards.</summary>
    [Setting] public Colour TopColour { get => top; set => Repaint(ref top, value); }

    [Setting] public Colour BottomColour { get => bottom; set => Repaint(ref bottom, value); }

    /// <summary>How many characters are drawn; the others keep their room, so that no line moves while they appear.</summary>
    public int Revealed { get => revealed; set => Repaint(ref revealed, value); }

    public override float Width
    {
        get => fit == TextFit.Free ? PrintedSize.X : base.Width;
        set
        {
            if (fit == TextFit.Free) fit = TextFit.Wrap;
            else if (base.Width == value) return;
            base.Width = value;
            Remake();
        }
    }

    /// <summary>Follows the text, unless that has to shrink or to be cut.</summary>
    public override float Height
    {
        get => fit is TextFit.Free or TextFit.Wrap ? PrintedSize.Y : base.Height;
        set
        {
            if (base.Height == value) return;
            base.Height = value;
            Remake();
        }
    }

    /// <summary>The size of the printed text, whatever the label's own is; no text has none.</summary>
    public Vector2 PrintedSize => text.Length == 0 ? Vector2.Zero : Block.Size;

    /// <summary>The text with the places of its lines and letters.</summary>
    public TextBlock Block => block ??= Texts.Layout(text, new(fontSize)
    {
        Bold = instead?.Bold ?? bold, Italic = italic, Plain = plain,
        LetterSpacing = letterSpacing, LineSpacing = lineSpacing, MaxLines = maxLines,
        Align = (TextAlign)((int)Pivot % 3), Fit = fit,
        MaxWidth = fit == TextFit.Free ? 0 : base.Width, MaxHeight = fit is TextFit.Shrink or TextFit.Cut ? base.Height : 0,
    });

    /// <summary>Where the printed text's upper left corner is, in the node's own space.</summary>
    public Vector2 Corner
    {
        get
        {
            var (own, printed, part) = (Size, Block.Size, Pivot.Part());
            return new(Min.X + (own.X - printed.X) * part.X, Max.Y - (own.Y - printed.Y) * (1 - part.Y));
        }
    }

    /// <summary>Colour and weight that the control above it asks for in its state.</summary>
    internal TextLook? Instead
    {
        get => instead;
        set
        {
            if (instead == value) return;
            Fades.Begin(this, back: before == value);
            (before, instead) = (instead, value);
            Remake();
        }
    }

    protected internal override void Draw(Quads quads)
    {
        if (text.Length == 0) return;
        // The widget's own colour tints all that it draws, outlines too; so letters get theirs here.
        var ink = Colour.Lerp(before?.Colour ?? Colour, instead?.Colour ?? Colour, Passed);
        Block.Draw(quads, Corner, new(ink) { Top = top, Bottom = bottom, Effect = effect, EffectColour = effectColour }, revealed);
    }

    protected internal override Colour Tint => Colour.White;

    protected override void OnPivot() => Remake();

    /// <summary>Sets a field that the lines depend on.</summary>
    void Remake<T>(ref T setting, T value)
    {
        if (Change(ref setting, value)) Remake();
    }

    void Remake()
    {
        block = null;
        MarkChanged();
    }
}
