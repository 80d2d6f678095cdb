using System.Numerics;

namespace Engine.UI;

/// <summary>What a text field takes, and how it shows it.</summary>
public enum InputContent { Any, Numbers, Password }

/// <summary>A field that the player types into.</summary>
public sealed class TextInput : Component, IPointerTarget, IFocusTarget
{
    const float BlinkSeconds = .55f;

    readonly TextEdit edit = new();
    InputContent content;
    string placeholder = "", composed = "";
    Colour? ink;
    Solid? caret;
    TextMark? selection;
    double moved;
    int shownFirst;         // of a line that is longer than the field

    /// <summary>Shows what was typed, within its size.</summary>
    [Setting] public Label? Label { get; set; }

    /// <summary>What was typed. Setting it tells the listeners.</summary>
    [Setting]
    public string Value
    {
        get => edit.Text;
        set
        {
            if (edit.Text == (value ?? "")) return;
            edit.Set(value ?? "");
            Tell();
        }
    }

    /// <summary>Shown while nothing is typed.</summary>
    [Setting] public string Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    /// <summary>The most signs it takes; 0 for any number.</summary>
    [Setting] public int Limit { get => edit.Limit; set => edit.Limit = value; }

    [Setting] public InputContent Content
    {
        get => content;
        set
        {
            content = value;
            edit.NumbersOnly = value == InputContent.Numbers;
        }
    }

    /// <summary>Enter begins a new line instead of submitting.</summary>
    [Setting] public bool ManyLines { get => edit.ManyLines; set => edit.ManyLines = value; }

    /// <summary>Takes the cursor as soon as it comes in sight: the field that its screen is opened for.</summary>
    [Setting] public bool TakesCursor { get; set; }

    /// <summary>The sprite of the field while it takes what is typed.</summary>
    [SpriteName, Setting] public string FocusSprite { get; set; } = "";

    public event Action<string>? Changed;

    /// <summary>The player has pressed Enter.</summary>
    public event Action<string>? Submitted;

    public bool Focused => ReferenceEquals(Focus.Current, this);

    public Widget? Caret => caret;

    /// <summary>What is typed next takes the place of the whole text.</summary>
    public void SelectAll()
    {
        edit.SelectAll();
        Show();
    }

    public void OnFocus(bool focused)
    {
        if (Node.Get<Sprite>() is { } sprite) sprite.Instead = focused ? FocusSprite : "";
        if (!focused)
        {
            composed = "";
            edit.MoveTo(edit.Caret, false);
        }
        Show();
    }

    public void OnPress(bool pressed)
    {
        if (pressed) MoveTo(Pointers.Position, Input.Held(Key.Shift));
    }

    public void OnDrag(Vector2 delta) => MoveTo(Pointers.Position, selecting: true);

    public void OnDoubleClick()
    {
        edit.SelectWordAt(edit.Caret);
        Show();
    }

    protected override void OnEnabled()
    {
        Show();
        if (TakesCursor) Focus.Set(this);
    }

    protected override void OnDisabled() => Focus.Leave(this);

    protected override void OnStep()
    {
        if (!Focused || !ReferenceEquals(Focus.Typist, this)) return;
        var before = (edit.Text, edit.Caret, edit.Anchor, composed);
        composed = Input.Composed;
        Type();
        if (edit.Text != before.Text) Tell();
        else if ((edit.Text, edit.Caret, edit.Anchor, composed) != before) Show();
        if (caret is { } blinking) blinking.Enabled = (Clock.RealTime - moved) % (2 * BlinkSeconds) < BlinkSeconds;
    }

    void Type()
    {
        bool shift = Input.Held(Key.Shift);
        bool writes = Input.Held(Key.Alt);      // with control it gives the third sign of a key
        bool control = Input.Held(Key.Command) || Input.Held(Key.Control) && !writes;
        if (Input.Struck(Key.Left)) edit.Step(-1, control, shift);
        if (Input.Struck(Key.Right)) edit.Step(1, control, shift);
        if (Input.Struck(Key.Home)) MoveBy(-1, 0, shift);
        if (Input.Struck(Key.End)) MoveBy(1, 0, shift);
        if (Input.Struck(Key.Up)) MoveBy(0, -1, shift);
        if (Input.Struck(Key.Down)) MoveBy(0, 1, shift);
        if (Input.Struck(Key.Backspace)) edit.Delete(-1, control);
        if (Input.Struck(Key.Delete)) edit.Delete(1, control);
        if (control) Clip();
        else if (Input.Typed != "") edit.Insert(Input.Typed);
        if (Input.Pressed(Key.Enter))
        {
            if (ManyLines) edit.Insert("\n");
            else Intent.ByHim(() => Submitted?.Invoke(Value));
        }
        if (Input.Pressed(Key.Escape)) Focus.Set(null);
        if (Input.Pressed(Key.Tab)) FocusNext(shift ? -1 : 1);
    }

    /// <summary>To an end of the line or to the next line; the ends of a single line are those of the text.</summary>
    void MoveBy(int ends, int lines, bool selecting)
    {
        if (!ManyLines || Label is not { } label || edit.Text == "")
        {
            if (ends != 0) edit.MoveTo(ends < 0 ? 0 : edit.Text.Length, selecting);
            return;
        }
        const float far = 1e6f;
        var from = label.Block.CaretAt(edit.Caret) - new Vector2(0, label.Block.LineHeight / 2);
        edit.MoveTo(label.Block.IndexAt(from + new Vector2(ends * far, -lines * label.Block.LineStep)), selecting);
    }

    void Clip()
    {
        var screen = Runtime.Devices.Screen;
        if (Input.Struck(Key.A)) edit.SelectAll();
        if (Input.Struck(Key.V)) edit.Insert(screen.Clipboard);
        if (content == InputContent.Password || edit.First == edit.End) return;
        if (Input.Pressed(Key.C) || Input.Pressed(Key.X)) screen.Clipboard = edit.Selected;
        if (Input.Pressed(Key.X)) edit.Delete(1, false);
    }

    /// <summary>The next field below the same panel.</summary>
    void FocusNext(int direction)
    {
        var all = Node.GetAbove<Panel>()?.Node.GetAllBelow<TextInput>() ?? [this];
        var next = all[(all.IndexOf(this) + direction + all.Count) % all.Count];
        if (next == this) return;       // the next letter would overwrite all
        next.SelectAll();
        Focus.Set(next);
    }

    void MoveTo(Vector3 point, bool selecting)
    {
        if (Label is not { } label) return;
        var own = label.Node.ToLocal(point);
        edit.MoveTo(Value == "" ? 0 : shownFirst + label.Block.IndexAt(new Vector2(own.X, own.Y) - label.Corner), selecting);
        Show();
    }

    void Tell()
    {
        Show();
        Changed?.Invoke(Value);
    }

    void Show()
    {
        if (!Running || Label is not { } label) return;
        moved = Clock.RealTime;
        ink ??= label.Colour;
        string text = edit.Text.Insert(edit.Caret, composed);
        bool empty = text == "";
        label.Plain = true;
        label.Colour = empty ? ink.Value * new Colour(1, 1, 1, .5f) : ink.Value;
        if (content == InputContent.Password) text = new string('*', text.Length);
        if (empty) label.Text = placeholder;
        else label.Text = Focused && !ManyLines ? Visible(label, text) : text;
        if (!Focused || ManyLines || empty) shownFirst = 0;
        ShowMarks(label);
    }

    /// <summary>As much of a line as the label holds, with the caret in it.</summary>
    string Visible(Label label, string text)
    {
        int end = edit.Caret + composed.Length;
        shownFirst = Math.Min(shownFirst, edit.Caret);
        while (shownFirst < end && Width(text[shownFirst..end]) > label.Width) shownFirst++;
        while (end < text.Length && Width(text[shownFirst..(end + 1)]) <= label.Width) end++;
        while (end == text.Length && shownFirst > 0 && Width(text[(shownFirst - 1)..]) <= label.Width) shownFirst--;
        return text[shownFirst..end];

        float Width(string part) => Texts.Layout(part, new(label.FontSize) { Bold = label.Bold, Plain = true }).Size.X;
    }

    void ShowMarks(Label label)
    {
        if (!Focused)
        {
            if (caret is { } shown) shown.Node.Active = false;
            if (selection is { } marked) marked.Node.Active = false;
            return;
        }
        selection ??= Mark<TextMark>(label, "Selection", new(.24f, .77f, .71f, .35f));
        int at = edit.Caret + composed.Length;
        var (first, end) = composed == "" ? (edit.First, edit.End) : (edit.Caret, at);
        selection.Node.Active = first != end;
        selection.Set(Math.Max(0, first - shownFirst), end - shownFirst);
        caret ??= Mark<Solid>(label, "Caret", ink!.Value);
        caret.Node.Active = true;
        float height = label.Block.LineHeight;
        caret.Size = new(2, height * .8f);
        caret.Node.LocalPosition = new(label.Corner + label.Block.CaretAt(at - shownFirst) - new Vector2(0, height / 2), 0);
    }

    static T Mark<T>(Label label, string name, Colour colour) where T : Widget, new()
    {
        var mark = label.Node.AddChild(name).Add<T>();
        (mark.Colour, mark.Pivot, mark.Depth) = (colour, Pivot.Left, label.Depth);
        return mark;
    }
}
