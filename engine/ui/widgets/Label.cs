using System.Numerics;

namespace Engine.UI;

/// <summary>A text, with colours in it like "[7BE08A]gain[-]". Its size is right as soon as the text is set.</summary>
public class Label : Widget
{
    string text = "";
    TextLook? instead;
    float fontSize = 18;
    bool bold;
    TextFit fit;
    TextEffect effect;
    Colour effectColour = new(.043f, .075f, .102f, .85f), gradientTop = Colour.White, gradientBottom = Colour.White;
    bool gradient;

    [Setting] public string Text { get => text; set { value ??= ""; if (text != value) { text = value; MarkChanged(); } } }

    [Setting] public float FontSize { get => fontSize; set { fontSize = value; MarkChanged(); } }

    [Setting] public bool Bold { get => bold; set { bold = value; MarkChanged(); } }

    [Setting] public TextFit Fit { get => fit; set { fit = value; MarkChanged(); } }

    [Setting] public TextEffect Effect { get => effect; set { effect = value; MarkChanged(); } }

    [Setting] public Colour EffectColour { get => effectColour; set { effectColour = value; MarkChanged(); } }

    /// <summary>Colours the text from top to bottom instead of evenly.</summary>
    [Setting] public bool Gradient { get => gradient; set { gradient = value; MarkChanged(); } }

    [Setting] public Colour GradientTop { get => gradientTop; set { gradientTop = value; MarkChanged(); } }

    [Setting] public Colour GradientBottom { get => gradientBottom; set { gradientBottom = value; MarkChanged(); } }

    /// <summary>The size of the printed text, whatever the label's own is.</summary>
    public Vector2 PrintedSize => Size;

    /// <summary>Colour and weight that the control above it asks for in its state.</summary>
    internal TextLook? Instead { get => instead; set { if (instead != value) { instead = value; MarkChanged(); } } }
}
