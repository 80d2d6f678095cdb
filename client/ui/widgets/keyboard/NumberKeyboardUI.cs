using System.Globalization;
using Engine.UI;

/// <summary>Keys for a number, beside the field that asks for it. The computer's own keys work as well.</summary>
public sealed class NumberKeyboardUI : WindowUI, IFocusTarget
{
    [Child("Content")] readonly Node objContent = null!;
    [Child("Content/Grid/btnOk")] readonly Node button_Confirm = null!;
    [Child("Content/Grid/btnBack")] readonly Node button_Backspace = null!;

    Vector3 position;
    int defualtNumber, minTotal = 1, maxTotal = 99;
    Action<EnumNumberInputType, int>? callback;
    string typed = "";          // replaces the number that the field had

    public int curNumber { get; private set; }

    protected override Backdrop Backdrop => Backdrop.Clear;
    protected override bool ClosesOnClickBeside => true;

    /// <param name="uiParams">Where it stands, the number to begin with, the least, the most, and who hears of it.</param>
    public override void SetUI(object?[] uiParams)
    {
        (position, defualtNumber, minTotal, maxTotal) = (Param(0, Vector3.Zero), Param(1, 0), Param(2, minTotal), Param(3, maxTotal));
        callback = Param<Action<EnumNumberInputType, int>?>(4, null);
    }

    public override void OnLoad()
    {
        objContent.LocalPosition = position;
        button_Confirm.OnClick(Confirm);
        button_Backspace.OnClick(Remove);
        foreach (var key in Node.GetAllBelow<Lable_Num>(inactiveToo: true))
            key.OnClick(() => AddNumber(key.GetLabContent()));
        RefreshNumber(Math.Max(defualtNumber, minTotal));
    }

    public override void OnUpdate(float deltaTime)
    {
        if (Focus.Current is null) Focus.Set(this);
        if (!ReferenceEquals(Focus.Current, this)) return;
        foreach (char sign in Input.Typed) if (char.IsAsciiDigit(sign)) AddNumber($"{sign}");
        if (Input.Struck(Key.Backspace)) Remove();
        if (Input.Pressed(Key.Enter)) Confirm();
        else if (Input.Pressed(Key.Escape)) OnCloseClicked();
    }

    public override void OnRelease()
    {
        if (ReferenceEquals(Focus.Current, this)) Focus.Set(null);
    }

    /// <summary>Takes a number that lies within the limits, or one that may still grow to it.</summary>
    public EnumNumberInputType RefreshNumber(long value)
    {
        var (number, type) = value >= maxTotal ? (maxTotal, EnumNumberInputType.Max)
            : value < 1 || value == minTotal ? (minTotal, EnumNumberInputType.Min)
            : ((int)value, EnumNumberInputType.Update);
        SetCurNumber(number, type);
        return type;
    }

    /// <summary>Takes the last digit back.</summary>
    public void Remove()
    {
        if (typed.Length > 0) typed = typed[..^1];
        RefreshNumber(typed.Length > 0 ? long.Parse(typed, CultureInfo.InvariantCulture) : minTotal);
    }

    public void OnFocus(bool focused) { }

    void AddNumber(string digit)
    {
        if (!long.TryParse(typed + digit, NumberStyles.None, CultureInfo.InvariantCulture, out long value))
            LogCtrl.Error($"{typed}  AddToList {digit}");
        else typed = RefreshNumber(value) == EnumNumberInputType.Update ? typed + digit : $"{curNumber}";
    }

    void Confirm() => Finish(Math.Max(curNumber, minTotal));

    /// <summary>A click elsewhere leaves the number as it was.</summary>
    protected override void OnCloseClicked() => Finish(defualtNumber);

    void Finish(int number)
    {
        SetCurNumber(number, EnumNumberInputType.Finish);
        Close();
    }

    void SetCurNumber(int cur, EnumNumberInputType type)
    {
        curNumber = cur;
        callback?.Invoke(type, cur);
    }
}
