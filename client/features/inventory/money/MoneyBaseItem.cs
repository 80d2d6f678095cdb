/*
 * Shows the player's amount of the currency in type, reading it anew from his attributes whenever
 * money or skill experience changes. The plus button leads to the exchange panel, or for YuanBao
 * to recharging. Whoever creates a purse sets type first and then calls Initial, as CharacterHelp
 * does.
 */
using Engine.UI;

/// <summary>One purse of a window: how much the player has of a currency, and the way to more.</summary>
[Control("Character_Money_Item")]
public sealed class MoneyBaseItem : Component
{
    [Child("Icon_Sprite")] readonly Picture _sprIcon = null!;
    [Child("Value_Label")] readonly Label _labValue = null!;
    [Child("Addition_Button")] readonly Button _btnAddition = null!;

    CurrencyUIPrototype? data;

    public EnumAttributeType type { get; set; }

    /// <param name="row">That of the screen whose purse this is.</param>
    public void Initial(CurrencyUIPrototype? row)
    {
        // Without a type there is neither icon nor amount to look up, so the purse stays as it is.
        if (type == 0) return;
        data = row;
        _btnAddition.Node.Active = CostMoneyHelper.IsCurrency(type);
        CostMoneyHelper.SetMoneyIcon(_sprIcon, type);
        OnEventRefreshAttribute();
    }

    public void SetItemValue(string value) => _labValue.Text = value;

    protected override void OnWake()
    {
        _btnAddition.OnClick(OnAddButtonClicked);
        this.Listen(OnEventRefreshAttribute, NotificationNames.REFRESH_USER_MONEY, NotificationNames.PLAYER_ATTRIBUTE_SKILLEXP_CHANGE);
    }

    void OnEventRefreshAttribute()
    {
        // While there is no user the last text stays.
        if (EntityManager.User?.EntityAttribute is { } attributes) SetItemValue(attributes.GetStringValue((int)type));
    }

    void OnAddButtonClicked()
    {
        if (type != EnumAttributeType.YuanBao) Screens.OpenMutexUI(EnumUIType.BuyMoneyPanel, [type]);
        else if (SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.Pay, sendMsg: true)) OpenRecharge();
    }

    void OpenRecharge()
    {
        // If the purse belongs to the shop screen, a notification asks for the jump to recharging
        // instead of opening a page.
        if (data?.PrototypeId == (int)EnumUIType.ShopUI) MessageController.Instance.SendNotification(NotificationNames.Shop_Jump_Charge);
        else RechargePage.Open(closeOthers: false);
    }
}
