namespace Engine.UI;

public enum InputContent { Any, Numbers, Password }

/// <summary>A field that the player types into.</summary>
public sealed class TextInput : Component, IPointerTarget, IFocusTarget
{
    string value = "";

    /// <summary>Shows what was typed.</summary>
    [Setting] public Label? Label { get; set; }

    /// <summary>Setting it tells the listeners.</summary>
    [Setting]
    public string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value) return;
            this.value = value;
            Changed?.Invoke(value);
        }
    }

    /// <summary>Shown while nothing is typed.</summary>
    [Setting] public string Placeholder { get; set; } = "";

    /// <summary>The most signs it takes; 0 for any number.</summary>
    [Setting] public int Limit { get; set; }

    [Setting] public InputContent Content { get; set; }

    public event Action<string>? Changed;

    /// <summary>The player has pressed Enter.</summary>
    public event Action<string>? Submitted;

    public bool Focused => ReferenceEquals(Focus.Current, this);

    public void OnFocus(bool focused)
    {
        if (!focused) Submitted?.Invoke(value);
    }
}
