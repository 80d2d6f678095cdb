using System.Numerics;

namespace Engine.UI;

/// <summary>Colour and weight of a button's texts in one of its states.</summary>
public sealed record TextLook(Colour Colour, bool Bold)
{
    /// <summary>Reads a colour and, if wanted, the word bold: "#FFF3DC bold".</summary>
    public static TextLook Parse(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var colour] => new(Colour.Parse(colour), false),
        [var colour, "bold"] => new(Colour.Parse(colour), true),
        _ => throw new FormatException("Write a colour and, if wanted, bold."),
    };
}

/// <summary>
/// Shows what the pointer does to its node: by the sprite beside it, by the texts below it and by giving way when
/// pressed. What the click does is up to the other components of the node.
/// </summary>
public class Button : Component, IPointerTarget
{
    bool interactive = true, hovered, pressed;
    Vector3 restScale, restPlace, place;
    float given, lit;       // how far it has given way, and how much of its hover mark is seen: 0 to 1

    /// <summary>A button that isn't takes clicks, but nobody hears of them.</summary>
    [Setting] public bool Interactive
    {
        get => interactive;
        set
        {
            interactive = value;
            Refresh();
        }
    }

    // Sprites of the states; empty: the sprite stays as it is.
    [SpriteName, Setting] public string HoverSprite { get; set; } = "";
    [SpriteName, Setting] public string PressedSprite { get; set; } = "";
    [SpriteName, Setting] public string SelectedSprite { get; set; } = "";
    [SpriteName, Setting] public string DisabledSprite { get; set; } = "";

    // Texts of the states; none: as their labels say.
    [Setting] public TextLook? HoverText { get; set; }
    [Setting] public TextLook? SelectedText { get; set; }
    [Setting] public TextLook? DisabledText { get; set; }

    /// <summary>Lights up while the mouse is over it.</summary>
    [Setting] public Visual? HoverMark { get; set; }

    /// <summary>The size it shrinks to while it is pressed.</summary>
    [Setting] public float PressedScale { get; set; } = .97f;

    protected virtual bool Selected => false;

    public virtual void OnClick() { }

    public virtual void OnHover(bool over)
    {
        hovered = over;
        Refresh();
    }

    public virtual void OnPress(bool down)
    {
        pressed = down;
        Refresh();
    }

    /// <summary>Shows the state that it is in.</summary>
    public void Refresh()
    {
        if (Node is null) return;
        string sprite = !interactive ? DisabledSprite : Selected ? SelectedSprite : pressed ? PressedSprite : hovered ? HoverSprite : "";
        var text = !interactive ? DisabledText : Selected ? SelectedText : hovered ? HoverText : null;
        foreach (var component in Node.ComponentSpan) if (component is Sprite own) own.Instead = sprite;
        Dress(Node, text);
    }

    /// <summary>Gives the texts their look, but not those of buttons inside this one.</summary>
    static void Dress(Node node, TextLook? text)
    {
        if (node.Get<Label>() is { } label) label.Instead = text;
        foreach (var child in node.ChildSpan) if (child.Get<Button>() is null) Dress(child, text);
    }

    protected override void OnEnabled()
    {
        Refresh();
        Light(0);
    }

    protected override void OnDisabled()
    {
        if (!hovered && !pressed) return;
        (hovered, pressed) = (false, false);
        Refresh();
    }

    protected override void OnStep()
    {
        const float lightSeconds = .1f, pressSeconds = .06f;
        float light = Towards(lit, hovered && interactive, lightSeconds);
        if (light != lit) Light(light);
        float gives = Towards(given, pressed && interactive && PressedScale != 1, pressSeconds);
        if (gives == given) return;
        if (given == 0) restScale = Node.LocalScale;
        given = gives;
        GiveWay(1 - (1 - PressedScale) * given);
    }

    /// <summary>Shrinks towards its middle, wherever its widget hangs.</summary>
    void GiveWay(float size)
    {
        Node.LocalScale = restScale * size;
        if (Node.Get<HitBox>() is { } box) box.Shrunk = size;
        if (Node.Get<Widget>() is not { } widget) return;
        if (Node.LocalPosition != place) restPlace = Node.LocalPosition;        // a layout has placed it anew
        var middle = new Vector3((widget.Min + widget.Max) / 2, 0) * restScale;
        Node.LocalPosition = place = restPlace + middle * (1 - size);
    }

    static float Towards(float part, bool on, float seconds) => Math.Clamp(part + (on ? 1 : -1) * Clock.RealDelta / seconds, 0, 1);

    void Light(float part)
    {
        lit = part;
        if (HoverMark is not { } mark) return;
        mark.Alpha = part;
        mark.Node.Active = part > 0;
    }
}
