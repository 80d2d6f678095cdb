namespace Engine.UI;

/// <summary>A button that is on or off. Of a group one at most is on, and a click can't switch that one off.</summary>
public sealed class Toggle : Button
{
    bool value;

    /// <summary>Setting it tells the listeners, whoever does it.</summary>
    [Setting] public bool Value { get => value; set => Set(value); }

    /// <summary>Toggles with the same group below the same panel exclude each other; empty: none.</summary>
    [Setting] public string Group { get; set; } = "";

    /// <summary>Shown while the toggle is on.</summary>
    [Setting] public Node? Mark { get; set; }

    /// <summary>Shown while the toggle is off.</summary>
    [Setting] public Node? OffMark { get; set; }

    public event Action<Toggle>? Changed;

    protected override bool Selected => value;

    /// <summary>What a click does.</summary>
    internal void Flip()
    {
        if (Group == "" || !value) Set(!value);
    }

    void Set(bool on)
    {
        if (value == on) return;
        value = on;
        SwitchOthersOff();
        ShowMarks();
        Refresh();
        Changed?.Invoke(this);
    }

    /// <summary>Also for one that was switched on while it stood elsewhere.</summary>
    public void SwitchOthersOff()
    {
        if (!value || Group == "" || Node is null) return;
        var home = Node.GetAbove<Panel>()?.Node ?? Node.Root;
        foreach (var other in home.GetAllBelow<Toggle>(inactiveToo: true))
            if (other != this && other.Group == Group) other.Set(false);
    }

    void ShowMarks()
    {
        if (Mark is { } mark) mark.Active = value;
        if (OffMark is { } off) off.Active = !value;
    }

    protected override void OnEnabled()
    {
        ShowMarks();
        base.OnEnabled();
    }
}
