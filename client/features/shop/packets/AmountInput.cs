using Engine.UI;

/// <summary>A number between two limits that is typed, or changed in steps: the part "amountInput".</summary>
public sealed class AmountInput : Component
{
    [Child("field")] readonly TextInput field = null!;
    [Child("jianBtn")] readonly Button less = null!;
    [Child("jiaBtn")] readonly Button more = null!;
    int least, most, step;

    /// <summary>The number is on its way up to the lower limit, digit by digit.</summary>
    bool isUnfinished;

    /// <summary>None while the field holds no number.</summary>
    public int? Value => int.TryParse(this.field.Value, out int typed) ? Math.Clamp(typed, least, most) : null;

    public event Action<int>? Changed;

    /// <summary>Begins anew at the lower limit.</summary>
    public void Reset(int lower, int upper, int stepSize)
    {
        (least, most, step) = (Math.Min(lower, upper), upper, stepSize);
        FixNum(least);
    }

    protected override void OnWake()
    {
        less.OnClick(() => FixNum((Value ?? least) - step));
        more.OnClick(() => FixNum((Value ?? least) + step));
        field.Changed += OnTyped;
    }

    protected override void OnStep()
    {
        if (isUnfinished && !field.Focused) OnTyped(field.Value);
    }

    void OnTyped(string text)
    {
        bool isNumber = int.TryParse(text, out int typed);
        isUnfinished = isNumber && typed < least && field.Focused;
        if (isNumber && !isUnfinished) FixNum(typed);
    }

    void FixNum(int wanted)
    {
        int amount = Math.Clamp(wanted, least, most);
        if (field.Value != $"{amount}") field.Value = $"{amount}";
        Changed?.Invoke(amount);
    }
}
