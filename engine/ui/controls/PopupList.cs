using System.Numerics;

namespace Engine.UI;

/// <summary>Lets the player choose one of several texts from a list that opens at a click.</summary>
public sealed class PopupList : Button
{
    const float Edge = 8;       // room around the rows

    static readonly Vector3 Folded = new(1, .05f, 1);

    readonly List<Node> rows = [];
    string value = "";

    [Setting] public List<string> Items { get; set; } = [];

    /// <summary>Shows the chosen text.</summary>
    [Setting] public Label? Label { get; set; }

    /// <summary>What opens: a panel whose widget grows with the rows.</summary>
    [Setting] public Panel? List { get; set; }

    /// <summary>Copied for each item; shows its text in the first label.</summary>
    [Setting] public Widget? Row { get; set; }

    /// <summary>Turns upside down while the list is open.</summary>
    [Setting] public Node? Arrow { get; set; }

    /// <summary>How long the list takes to unfold and to fold up; 0 for at once.</summary>
    [Setting] public float Seconds { get; set; }

    /// <summary>The chosen text. Setting it tells the listeners.</summary>
    [Setting]
    public string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value) return;
            this.value = value;
            Show();
            Changed?.Invoke(value);
        }
    }

    public event Action<string>? Changed;

    /// <summary>No longer while it folds up.</summary>
    public bool IsOpen { get; private set; }

    public override void OnClick()
    {
        if (IsOpen) Close(); else Open();
    }

    public void Open()
    {
        if (List is not { } list || Row is not { } row || Items.Count == 0) return;
        while (rows.Count < Items.Count) rows.Add(AddRow(row));
        for (int i = 0; i < rows.Count; i++)
        {
            rows[i].Active = i < Items.Count;
            if (i == Items.Count) break;
            rows[i].LocalPosition = new(0, -Edge - row.Height * (i + .5f), 0);
            if (rows[i].GetBelow<Label>(inactiveToo: true) is { } label) label.Text = Items[i];
            if (rows[i].Get<Toggle>() is { } toggle) toggle.Value = Items[i] == value;
        }
        float height = row.Height * Items.Count + 2 * Edge, below = Node.Get<Widget>()?.Min.Y ?? 0;
        if (list.Node.Get<Widget>() is { } plate) plate.Height = height;
        bool fits = UIRoot.Current is not { } root || Node.Position.Y + below - height > -root.Height / 2;
        list.Node.LocalPosition = new(0, fits ? below : height - below, 0);
        list.Depth = (Node.GetAbove<Panel>()?.Depth ?? 0) + 100;
        if (!list.Node.Active && Seconds > 0) list.Node.LocalScale = Folded;
        list.Node.Active = true;
        Unfold(true);
        OpenLists.Add(Node, Close);
    }

    public void Close()
    {
        OpenLists.Remove(Node);
        if (IsOpen) Unfold(false);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (List is { } list) list.Node.Active = false;
        if (Row is { } row) row.Node.Active = false;
        Show();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    void Unfold(bool open)
    {
        IsOpen = open;
        float seconds = Running ? Seconds : 0;
        if (Arrow is { } arrow) TweenRotation.Begin(arrow, seconds, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, open ? MathF.PI : 0));
        if (List?.Node is not { } list) return;
        if (seconds > 0) TweenScale.Begin(list, seconds, open ? Vector3.One : Folded).SetFinished(_ => list.Active = open);
        else list.Active = open;
    }

    Node AddRow(Widget row)
    {
        var node = row.Node.Parent!.AddChild(row.Node);
        ClickListener.On(node).Clicked += clicked =>
        {
            if (!IsOpen) return;
            Value = Items[rows.IndexOf(clicked)];
            Close();
        };
        return node;
    }

    void Show()
    {
        if (Label is { } label) label.Text = value;
    }
}
