/*
 * Looks over a standing screen for texts and buttons that are cut, covered, misplaced or
 * untranslated, and for sprites that their atlas lacks. FaultsOf first settles whether the screen
 * or a message box over it is to be judged, then the constructor gathers the labels, sprites and
 * buttons that can be seen. OfWords, OfPlace, OfButton and OfSprite each yield sentences about one
 * of these. Areas are mostly compared after Unclipped has cut them down to what the panels let
 * through, so what is scrolled out of view isn't blamed.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Engine.UI;

namespace Tests.Screens;

/// <summary>Finds what a machine can see to be wrong with a screen as it stands.</summary>
public sealed partial class ScreenCheck
{
    /// <summary>
    /// A widget at an alpha of exactly .05 counts as unseen, one at a distance of exactly 3000 from
    /// the origin as still there.
    /// </summary>
    const float Faintest = .05f, FarAway = 3000;

    static readonly Vector2 BesideEverything = new(-2000, -2000);       // pixels; only a backdrop reaches there

    readonly Node screen;
    readonly List<Label> labels;
    readonly List<Sprite> sprites;
    readonly List<Widget> buttons;

    ScreenCheck(Node screen)
    {
        this.screen = screen;
        var seen = screen.GetAllBelow<Widget>().FindAll(IsSeen);
        // Blank labels, and those whose letters are wholly clipped away, are dropped here, so the
        // checks below can count on a label with something to see.
        labels = [.. seen.OfType<Label>().Where(label => label.Text.Trim() != "" && !Unclipped(label, Area.OfLetters(label)).IsEmpty)];
        sprites = [.. seen.OfType<Sprite>().Where(sprite => sprite.SpriteName != "")];
        buttons = seen.FindAll(widget => IsButton(widget.Node) && !Unclipped(widget, Area.Of(widget)).IsEmpty);
    }

    /// <summary>Of a screen with a box over it only the box counts.</summary>
    public static IEnumerable<string> FaultsOf(Node screen)
    {
        // A box is recognised by its backdrop, which takes the pointer even at this far point;
        // without one there is no hit and the whole screen is judged.
        var front = Pointers.NodeAt(BesideEverything)?.GetAbove<UIMessageBlock>()?.Node;
        // A box inside the screen takes the screen's place. If the box in front lies elsewhere and
        // the screen has a box of its own, that one is covered and nothing is reported.
        if (front is not null && IsIn(front, screen)) screen = front;
        else if (front is not null && !IsIn(screen, front) && screen.GetBelow<UIMessageBlock>() is not null) return [];
        var check = new ScreenCheck(screen);
        // The widgets are gathered by now, but the checks run while the result is enumerated, so
        // the screen must stand until then.
        return check.labels.SelectMany(check.OfWords).Concat(check.labels.SelectMany(check.OfPlace))
            .Concat(check.buttons.SelectMany(check.OfButton)).Concat(check.sprites.SelectMany(check.OfSprite));
    }

    IEnumerable<string> OfWords(Label label)
    {
        if (label.Plain) yield break;       // a player's own words may be anything, and may be cut
        string text = label.Block.Text;
        if (label.Block.IsCut) yield return $"{Say(label)} is cut off.";
        if (Placeholder().IsMatch(text)) yield return $"{Say(label)} has a placeholder left.";
        if (text.Contains("translate not find") || IsMissingId(label) || text.Contains(" // "))
            yield return $"{Say(label)} is no text of the game.";
        if (Game.Instance.ShowLanguage == DeviceLanguage.English && Chinese().IsMatch(text)) yield return $"{Say(label)} isn't translated.";
    }

    IEnumerable<string> OfPlace(Label label)
    {
        var letters = Area.OfLetters(label);
        var seen = Unclipped(label, letters);
        if (!Area.Window.Holds(seen)) yield return $"{Say(label)} leaves the window.";
        // A view that scrolls sideways may cut letters left and right but not above or below, and
        // other views the reverse; one that moves freely may cut on either side. The unclipped
        // letters are measured, as the clipped ones would fit by their making.
        if (label.Node.GetAbove<ScrollView>() is { Panel: { } panel } view
            && !(view.Movement == Movement.Horizontal ? Area.Of(panel).HoldsDown(letters) : Area.Of(panel).HoldsAcross(letters))
            && view.Movement != Movement.Free) yield return $"{Say(label)} is cut by the side of {Name(view)}.";
        // The depth is compared with the next panel further out, provided that it belongs to this
        // screen.
        if (label.Panel is { } own && own.Node.Parent?.GetAbove<Panel>() is { } around && IsIn(around.Node, screen)
            && own.Depth < around.Depth)
            yield return $"{Name(own)} is drawn behind its screen.";
        // The plate is the smallest match: a text on a button of 100 by 40 that lies on a pane of
        // 400 by 300 is held against the button. A text without a plate passes.
        if (PlateOf(label, seen) is { } plate && !Area.Of(plate).Holds(seen))
            yield return $"{Say(label)} runs over the edge of {Name(plate)}.";
        // Starting after the label itself names each pair once.
        foreach (var other in labels.Skip(labels.IndexOf(label) + 1))
            if (seen.Overlaps(Unclipped(other, Area.OfLetters(other)))) yield return $"{Say(label)} runs over {Say(other)}.";
        foreach (var button in buttons)
        {
            // A text that lies wholly within the button's area is taken to belong there; one that
            // sticks out partly is a fault.
            var area = Unclipped(button, Area.Of(button));
            if (!IsIn(label.Node, button.Node) && seen.Overlaps(area) && !area.Holds(seen))
                yield return $"{Say(label)} runs into {Name(button)}.";
        }
    }

    IEnumerable<string> OfButton(Widget button)
    {
        // The click below is tried at the centre of the visible part, so a half scrolled button
        // isn't tested where it is clipped.
        var area = Unclipped(button, Area.Of(button));
        // A button that fills the window or encloses another one is expected to have things over
        // it, so neither its edges nor its click are checked.
        bool isBackground = area.Holds(Area.Window) || buttons.Exists(other => other != button && area.Holds(Area.Of(other)));
        if (isBackground) yield break;
        if (!Area.Window.Holds(area)) yield return $"The button {Name(button)} leaves the window.";
        else if (Pointers.NodeAt(UIRoot.Current!.ToPixels(new(area.Centre, 0))) is var hit && (hit is null || !IsIn(hit, button.Node)))
            yield return hit is null ? $"The button {Name(button)} takes no click." : $"The button {Name(button)} lies under {Name(hit)}.";
    }

    IEnumerable<string> OfSprite(Sprite sprite)
    {
        if (sprite.Atlas.Find(sprite.SpriteName) is null)
            yield return $"{Name(sprite)} shows the sprite {sprite.SpriteName}, which its atlas hasn't.";
    }

    /// <summary>The smallest stretched frame that a text stands on: its button, its pane, its window.</summary>
    Sprite? PlateOf(Label label, Area letters) => sprites
        .Where(sprite => sprite.Atlas.Find(sprite.SpriteName)?.Slice is { } slice && slice != default
            && Area.Of(sprite).Holds(letters.Centre))
        .Where(sprite => IsIn(label.Node, sprite.Node.Parent!) && sprite.FillAmount == 1)
        .MinBy(sprite => Area.Of(sprite).Size.X * Area.Of(sprite).Size.Y);

    static bool IsSeen(Widget widget) => widget.Running && widget.Node.Layer != Layers.None && widget.FinalAlpha > Faintest
        && !IsPutAway(widget);

    /// <summary>Screens and their parts hide by going far away; what only sticks out of the window is a fault.</summary>
    static bool IsPutAway(Widget widget) => Vector2.Distance(Area.Of(widget).Centre, default) > FarAway;

    static bool IsButton(Node node) =>
        node.Get<HitBox>() is { Running: true } && (node.Get<Button>() is not null || node.Get<ButtonScript>() is not null);

    /// <summary>
    /// The label shows the id of its text instead of the text. Without a UILabelText the id is
    /// null, which equals no text.
    /// </summary>
    static bool IsMissingId(Label label) => label.Node.Get<UILabelText>()?.id == label.Text;

    /// <summary>What the panels above a widget let through of an area.</summary>
    static Area Unclipped(Widget widget, Area area)
    {
        // Each step starts from the parent of the last panel, so nested panels narrow the area one
        // after another; it ends up empty when nothing shows.
        for (var panel = widget.Panel; panel is not null; panel = panel.Node.Parent?.GetAbove<Panel>())
            if (panel.Clipping != Clipping.None) area = area.Within(Area.Of(panel));
        return area;
    }

    static bool IsIn(Node node, Node around) => node == around || node.Parent is { } parent && IsIn(parent, around);

    string Say(Label label) => $"\"{label.Block.Text.ReplaceLineEndings(" ")[..Math.Min(label.Block.Text.Length, 40)]}\" ({Name(label)})";

    string Name(Component part) => Name(part.Node);

    /// <summary>
    /// Below the screen the name is cut to the part after the screen's path and its slash: with the
    /// screen at "a/b", "a/b/c/d" becomes "c/d". The screen itself and nodes outside it keep their
    /// full path.
    /// </summary>
    string Name(Node node) => node != screen && IsIn(node, screen) ? node.Path[(screen.Path.Length + 1)..] : node.Path;

    /// <summary>
    /// Matches "{0}" and forms such as "#name,12#".
    /// </summary>
    [GeneratedRegex(@"\{\d+\}|#\w+,\d+#")]
    private static partial Regex Placeholder();

    /// <summary>
    /// Matches ideographs alone; Chinese punctuation by itself doesn't count as untranslated.
    /// </summary>
    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex Chinese();
}
