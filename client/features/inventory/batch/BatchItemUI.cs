/*
 * Lets the player choose between 1 and what the stack holds, and hands the choice to a subclass,
 * which gives the title, the most and what confirming does. It keeps the stack's pid and looks the
 * stack up at each step, so the stack may change slots while the window is open. First count,
 * stepper, button and bag changes all go through Choose, which closes the window once the stack is
 * gone.
 */
using Engine.UI;

/// <summary>Asks how many of a stack, for as long as there is any of it. Parameter: the stack.</summary>
public abstract class BatchItemUI : WindowUI
{
    [Child("title")] readonly Label _lblTitle = null!;
    [Child("itemName")] readonly Label _lblItemName = null!;
    [Child("item")] readonly UIItemNormalScr _uiItem = null!;
    [Child("count")] readonly Stepper count = null!;
    [Child("maxBtn")] readonly Button _btnMax = null!;
    [Child("confirmbtn")] readonly Button _btnConfirm = null!;

    long pid;

    /// <summary>A text.</summary>
    protected abstract int Title { get; }

    /// <summary>Wherever it lies now.</summary>
    PackageItem? Stack => ModuleHelper.packageModule?.GetPackItemByPid(pid);

    public override void OnLoad()
    {
        _lblTitle.Text = LangStringDefine.GetString(Title);
        if (Param<PackageItem?>(0, null) is not { } item) return;
        (pid, _lblItemName.Text) = (item.pid, SystemPrototype.GetColorStringByQuality(item.quality, item.itemName));
        count.ShowsMost = true;
        count.Changed += Choose;
        // Needs pid to be set already, since Choose finds the stack by it.
        Choose(FirstCount(item));
        // Puts the present count through Choose again, to fit it to the changed stack: 8 chosen of
        // a stack that shrinks to 5 becomes 5.
        this.Listen(() => Choose(count.Value), NotificationNames.REFRESH_PACKAGE_ITEM, NotificationNames.REFRESH_PACKAGE_ALL_ITEM);
        _btnMax.OnClick(() => Choose(Stack is { } stack ? Most(stack) : 0));
        _btnConfirm.OnClick(() =>
        {
            Close();
            // Looked up once more; if the stack has gone, the window just closes.
            if (Stack is { } stack) Confirm(stack, count.Value);
        });
    }

    protected virtual int FirstCount(PackageItem item) => 1;

    /// <summary>What the button for the most asks for.</summary>
    protected abstract int Most(PackageItem item);

    protected virtual void OnCount(PackageItem item, int chosen) { }

    protected abstract void Confirm(PackageItem item, int chosen);

    void Choose(int value)
    {
        if (Stack is not { } item)
        {
            Close();
            return;
        }
        UIItemFreshUtility.FreshUIPackNormalItem(_uiItem, item);
        count.Set(value, least: 1, most: item.num);
        // Reads the count back after Set has applied the limits, so the button rests once the
        // whole stack is chosen.
        _btnMax.Interactive = count.Value < item.num;
        OnCount(item, count.Value);
    }
}
