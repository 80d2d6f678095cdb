using Engine.UI;

/// <summary>One kind of goods on offer, with the slider that says how many to load.</summary>
public sealed class RunBusinessCommodityItem : Component, ICell<CommodityData>
{
    [Child("labName")] readonly Label _labName = null!;
    [Child("textureIcon")] readonly Picture _textureIcon = null!;
    [Child("textureMoney")] readonly Picture money = null!;
    [Child("labPrice")] readonly Label _labPrice = null!;
    [Child("labPriceMin")] readonly Label _labPriceMin = null!;
    [Child("labLevel")] readonly Label _labLevel = null!;
    [Child("labSpace")] readonly Label _labSpace = null!;
    [Child("labCount")] readonly Label _labCount = null!;
    [Child("labExp")] readonly Label _labExp = null!;
    [Child("objectOnSales")] readonly Node _objectOnSales = null!;
    [Child("sliderCount")] readonly Slider _sliderCount = null!;
    [Child("sliderCanBuyCount")] readonly ProgressBar _sliderCanBuyCount = null!;

    CommodityData? _data;

    /// <summary>The slider is moved by the choice, not by the player.</summary>
    bool isRefreshing;

    static RunBusinessCommodityManager Purchase => RunBusinessCommodityManager.Instance;

    public void Show(CommodityData data)
    {
        _data = data;
        var row = data.Prototype;
        (_labName.Text, _labPrice.Text, _labPriceMin.Text) = (row.Name, $"{row.price}", $"{data.drop}%");
        (_labLevel.Text, _labSpace.Text, _labExp.Text) = ($"{row.openLevel}", $"{row.space}", $"{row.exp}");
        Utilities.SetItemIcon(_textureIcon, row, makePix: false);
        RunBusinessModule.SetMoneyIcon(money);
        _objectOnSales.Active = row.highProfit == 1;
        RefreshSlider();
    }

    protected override void OnWake()
    {
        _sliderCount.Changed += EventSliderChange;
        this.Listen(NotificationNames.RUNBUSINESS_REFRESH_BUYCOUNT, RefreshSlider);
    }

    void RefreshSlider()
    {
        if (_data is null) return;
        int count = Purchase.GetBuyCount(_data.Id);
        isRefreshing = true;
        _sliderCanBuyCount.ShowShare(Purchase.GetCanBuyCount(_data), _data.MaxCount);
        _sliderCount.ShowShare(count, _data.MaxCount);
        isRefreshing = false;
        _labCount.Text = $"{count}";
    }

    void EventSliderChange(float value)
    {
        if (isRefreshing || _data is null) return;
        int wanted = Math.Min((int)(value * _data.MaxCount), Purchase.GetCanBuyCount(_data));
        if (!Purchase.BuyCommodity(_data.Id, wanted)) RefreshSlider();
    }
}
