using Engine.UI;

/// <summary>A count between two limits, the part "stepper": less, more, and a click on the number brings the keys.</summary>
public sealed class Stepper : Component
{
    static readonly Vector3 KeysAbove = new(0, 190, 0);

    [Child("less")] readonly Button less = null!;
    [Child("more")] readonly Button more = null!;
    [Child("field")] readonly Node field = null!;
    [Child("field/number")] readonly Label number = null!;

    int min = 1, max = 1;

    public int Value { get; private set; } = 1;

    /// <summary>Reads "3/20" instead of "3".</summary>
    [Setting] public bool ShowsMost { get; set; }

    /// <summary>The player has changed the count.</summary>
    public event Action<int>? Changed;

    /// <summary>Sets the count within new limits, and tells nobody.</summary>
    public void Set(int value, int least, int most)
    {
        (min, max) = (least, Math.Max(least, most));
        Value = Math.Clamp(value, min, max);
        if (Running) Show();
    }

    protected override void OnWake()
    {
        less.OnClick(() => Change(Value - 1));
        more.OnClick(() => Change(Value + 1));
        field.OnClick(OpenKeys);
        Node.Find("most")?.OnClick(() => Change(max));
    }

    protected override void OnEnabled() => Show();

    void OpenKeys()
    {
        var place = UIControlCenter.UIParent.ToLocal(Node.Position) with { Z = 0 };
        place += place.Y > 0 ? -KeysAbove : KeysAbove;
        NumberkeyboardManager.OpenNumberKeyboard(place, Value, min, max, (_, typed) => Change(typed));
    }

    void Change(int value)
    {
        int before = Value;
        Set(value, min, max);
        if (Value != before && !Destroyed) Changed?.Invoke(Value);
    }

    void Show() => (number.Text, less.Interactive, more.Interactive) =
        (ShowsMost ? $"{Value}/{max}" : $"{Value}", Value > min, Value < max);
}
