namespace Engine.UI;

/// <summary>Lets the player choose one of several texts from a list that opens at a click.</summary>
public sealed class PopupList : Button
{
    string value = "";

    [Setting] public List<string> Items { get; set; } = [];

    /// <summary>Shows the chosen text.</summary>
    [Setting] public Label? Label { get; set; }

    /// <summary>Setting it tells the listeners.</summary>
    [Setting]
    public string Value
    {
        get => value;
        set
        {
            if (this.value == value) return;
            this.value = value;
            if (Label is { } label) label.Text = value;
            Changed?.Invoke(value);
        }
    }

    public event Action<string>? Changed;
}
