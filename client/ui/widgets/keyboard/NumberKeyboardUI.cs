using System.Globalization;
using Engine.UI;

/// <summary>Keys for a number, beside the field that asks for it. The computer's own keys work as well.</summary>
public sealed class NumberKeyboardUI : WindowUI, IFocusTarget
{
    [Child("Content")] readonly Node objContent = null!;
    [Child("Content/Grid/btnOk")] readonly Node button_Confirm = null!;
    [Child("Content/Grid/btnBack")] readonly Node button_Backspace = null!;

    /// <summary>The digits typed so far; they replace the number that the field had.</summary>
    readonly List<string> listNumbers = [];

    Vector3 position;
    int defualtNumber, minTotal = 1, maxTotal = 99;
    Action<EnumNumberInputType, int>? callback;

    public int curNumber { get; private set; }

    protected override Backdrop Backdrop => Backdrop.Clear;
    protected override bool ClosesOnClickBeside => true;

    /// <param name="uiParams">Where it stands, the number to begin with, the least, the most, and who hears of it.</param>
    public override void SetUI(object?[] uiParams)
    {
        position = Param(0, Vector3.Zero);
        defualtNumber = Param(1, 0);
        minTotal = Param(2, minTotal);
        maxTotal = Param(3, maxTotal);
        callback = Param<Action<EnumNumberInputType, int>?>(4, null);
    }

    public override void OnLoad()
    {
        objContent.LocalPosition = position;
        button_Confirm.OnClick(ButtonOnClick_Confirm);
        button_Backspace.OnClick(Remove);
        InitialLabNumber();
        RefreshNumber(Math.Max(defualtNumber, minTotal));
    }

    public override void OnUpdate(float deltaTime)
    {
        if (Focus.Current is null && !ReferenceEquals(Focus.Holder, this)) Focus.Set(this);
        if (!ReferenceEquals(Focus.Current, this)) return;
        foreach (var key in Input.Strokes) if (key is >= Key.D0 and <= Key.D9) ButtonOnClick_ClickNumber($"{key - Key.D0}");
        if (Input.Struck(Key.Backspace)) Remove();
        if (Input.Pressed(Key.Enter)) Intent.ByHim(ButtonOnClick_Confirm);
        else if (Input.Pressed(Key.Escape)) Intent.ByHim(OnCloseClicked);
    }

    public override void OnRelease() => Focus.Leave(this);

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
        if (listNumbers.Count > 0) listNumbers.RemoveAt(listNumbers.Count - 1);
        RefreshNumber(listNumbers.Count > 0 ? long.Parse(GetListNumber(), CultureInfo.InvariantCulture) : minTotal);
    }

    public void OnFocus(bool focused) { }

    string GetListNumber() => string.Concat(listNumbers);

    void ResetListStrs(int num)
    {
        listNumbers.Clear();
        listNumbers.AddRange($"{num}".Select(char.ToString));
    }

    void InitialLabNumber()
    {
        foreach (var key in Node.GetAllBelow<Lable_Num>(inactiveToo: true))
            key.OnClick(() => ButtonOnClick_ClickNumber(key.GetLabContent()));
    }

    void ButtonOnClick_ClickNumber(string digit)
    {
        string typed = GetListNumber();
        if (!long.TryParse(typed + digit, NumberStyles.None, CultureInfo.InvariantCulture, out long value))
            LogCtrl.Error($"{typed}  AddToList {digit}");
        else if (RefreshNumber(value) == EnumNumberInputType.Update) listNumbers.Add(digit);
        else ResetListStrs(curNumber);
    }

    void ButtonOnClick_Confirm() => Finish(Math.Max(curNumber, minTotal));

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
