using System.Globalization;
using Engine.UI;

/// <summary>Keys for a number, beside the field that asks for it. The computer's own keys work as well.</summary>
public sealed class NumberKeyboardUI : BaseUI, IFocusTarget
{
    [Child("Content")] readonly Node objContent = null!;
    [Child("Content/Grid/btnOk")] readonly Node button_Confirm = null!;
    [Child("Content/Grid/btnBack")] readonly Node button_Backspace = null!;

    Vector3 position;
    int defualtNumber, minTotal = 1, maxTotal = 99;
    Action<EnumNumberInputType, int>? callback;
    string typed = "";          // replaces the number that the field had

    public int curNumber { get; private set; }

    /// <param name="uiParams">Where it stands, the number to begin with, the least, the most, and who hears of it.</param>
    public override void SetUI(object?[] uiParams)
    {
        if (uiParams is [Vector3 place, int number, int min, int max, var listener])
            (position, defualtNumber, minTotal, maxTotal, callback) = (place, number, min, max, listener as Action<EnumNumberInputType, int>);
        base.SetUI(uiParams);
    }

    public override void OnLoad()
    {
        UIControlCenter.UIManager.Set2Top(Node);
        UIExtraManager.SetUIToMessageBlock(Node, _ => OnResponseCloseUI(), isMask: false, alpha: 0);
        objContent.LocalPosition = position;
        UIExtraManager.SetButtonEventHandler(button_Confirm, EnumButtonEvent.OnClick, (_, _, _, _) => Confirm());
        UIExtraManager.SetButtonEventHandler(button_Backspace, EnumButtonEvent.OnClick, (_, _, _, _) => Remove());
        foreach (var key in Node.GetAllBelow<Lable_Num>(inactiveToo: true))
            UIExtraManager.SetButtonEventHandler(key, EnumButtonEvent.OnClick, (_, _, _, _) => AddNumber(key.GetLabContent()));
        RefreshNumber(Math.Max(defualtNumber, minTotal));
        base.OnLoad();
    }

    public override void OnUpdate(float deltaTime)
    {
        if (Focus.Current is null) Focus.Set(this);
        if (!ReferenceEquals(Focus.Current, this)) return;
        foreach (char sign in Input.Typed) if (char.IsAsciiDigit(sign)) AddNumber($"{sign}");
        if (Input.Struck(Key.Backspace)) Remove();
        if (Input.Pressed(Key.Enter)) Confirm();
        else if (Input.Pressed(Key.Escape)) OnResponseCloseUI();
    }

    public override void OnRelease()
    {
        if (ReferenceEquals(Focus.Current, this)) Focus.Set(null);
        base.OnRelease();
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
        if (!long.TryParse(typed + digit, NumberStyles.None, CultureInfo.InvariantCulture, out long value)) LogCtrl.Error($"{typed}  AddToList {digit}");
        else typed = RefreshNumber(value) == EnumNumberInputType.Update ? typed + digit : $"{curNumber}";
    }

    void Confirm() => Finish(Math.Max(curNumber, minTotal));

    /// <summary>A click elsewhere leaves the number as it was.</summary>
    void OnResponseCloseUI() => Finish(defualtNumber);

    void Finish(int number)
    {
        SetCurNumber(number, EnumNumberInputType.Finish);
        UIControlCenter.UIManager.CloseMutexUI(UIType);
    }

    void SetCurNumber(int cur, EnumNumberInputType type)
    {
        curNumber = cur;
        callback?.Invoke(type, cur);
    }
}
