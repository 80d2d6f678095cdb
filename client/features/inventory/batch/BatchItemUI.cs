using Engine.UI;

/// <summary>Asks how many of a stack. Parameter: the stack.</summary>
public abstract class BatchItemUI : WindowUI
{
    [Child("title")] readonly Label _lblTitle = null!;
    [Child("itemName")] readonly Label _lblItemName = null!;
    [Child("item")] readonly UIItemNormalScr _uiItem = null!;
    [Child("count")] readonly Stepper count = null!;
    [Child("maxBtn")] readonly Button _btnMax = null!;
    [Child("confirmbtn")] readonly Button _btnConfirm = null!;

    /// <summary>A text.</summary>
    protected abstract int Title { get; }

    public override void OnLoad()
    {
        _lblTitle.Text = LangStringDefine.GetString(Title);
        if (Param<PackageItem?>(0, null) is not { } item) return;
        UIItemFreshUtility.FreshUIPackNormalItem(_uiItem, item);
        _lblItemName.Text = SystemPrototype.GetColorStringByQuality(item.quality, item.itemName);
        count.ShowsMost = true;
        count.Changed += value => Choose(item, value);
        Choose(item, FirstCount(item));
        _btnMax.OnClick(() => Choose(item, Most(item)));
        _btnConfirm.OnClick(() =>
        {
            Close();
            Confirm(item, count.Value);
        });
    }

    protected virtual int FirstCount(PackageItem item) => 1;

    /// <summary>What the button for the most asks for.</summary>
    protected abstract int Most(PackageItem item);

    protected virtual void OnCount(PackageItem item, int chosen) { }

    protected abstract void Confirm(PackageItem item, int chosen);

    void Choose(PackageItem item, int value)
    {
        count.Set(value, least: 1, most: item.num);
        _btnMax.Interactive = count.Value < item.num;
        OnCount(item, count.Value);
    }
}
