/*
 * Shows the treasure map that is about to be used and the seconds left until then. SetUI has to
 * come before OnLoad, which draws the map that SetUI took from the parameters.
 * SmallProgressManager keeps the time; this window reads it each second, and either button stops
 * that count-down before closing.
 */
using Engine.UI;

/// <summary>Counts down to the use of the next treasure map. Parameter: the count-down's <see cref="SmallProgressTreasure"/>.</summary>
public sealed class AutoUseItemTipsUI : BaseUI
{
    [Child("parent/itemTemplate")] readonly UIItemNormalScr _itemTemplate = null!;
    [Child("parent/itemName")] readonly Label itemName = null!;
    [Child("parent/btnUse")] readonly Button _btnUse = null!;
    [Child("parent/btnClose")] readonly Button _btnClose = null!;
    [Child("parent/btnUse/labTime")] readonly Label _labTime = null!;

    PackageItem? _packageItem;

    public override void SetUI(object?[] uiParams)
    {
        // Only a single parameter that carries a map is taken; otherwise the name stays empty.
        if (uiParams is [SmallProgressTreasure { PackItem: { } map }]) _packageItem = map;
        else LogCtrl.Error(" Item Is Null ");
    }

    public override void OnLoad()
    {
        _btnUse.OnClick(() => Stop(use: true));
        _btnClose.OnClick(() => Stop(use: false));
        UIItemFreshUtility.FreshUIPackNormalItem(_itemTemplate, _packageItem);
        itemName.Text = _packageItem?.itemName ?? "";
        this.Follow(ShowTime, NotificationNames.GAMETIMECOUNT_ONESECOND);
    }

    void ShowTime()
    {
        float left = SmallProgressManager.Instance.GetProgress(UIType, SmallProgressShowType.CountDown);
        // Rounded up: 2.3 seconds left read 3, and 0 shows only once the time is over.
        _labTime.Text = Utilities.Format(TreasureMapManager.GetAutoUseLang(), (int)MathF.Ceiling(left));
    }

    void Stop(bool use)
    {
        SmallProgressManager.Instance.StopSmallProgressWithType(UIType, use);
        Close();
    }
}
