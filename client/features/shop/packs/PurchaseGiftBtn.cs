using Engine.UI;

/// <summary>The main screen's button of the gift pack that is on offer, with its count-down.</summary>
public sealed class PurchaseGiftBtn : Component
{
    [Child("name")] readonly Label NameLab = null!;
    [Child("icon")] readonly Picture uiIcon = null!;

    static PurchaseGiftLogic? Logic => ModuleManager.Instance.GetModule<PurchaseGiftModule>()?.GetLogic(PurchaseGiftModule.PG_Type);

    protected override void OnWake() => this.OnClick(EventClickButton);

    protected override void OnStart() =>
        this.Follow(Refresh, NotificationNames.PURCHASEGIFTUI_REFRESH, NotificationNames.GAMETIMECOUNT_ONESECOND);

    static void EventClickButton()
    {
        if (Logic is { HasPurchaseGift: true }) PurchaseGiftUI.OpenUI();
    }

    void Refresh()
    {
        var pack = Logic?.TempletInfo;
        CellLayout.Show(Node, pack is not null);
        if (pack is null) return;
        NameLab.Text = $"{pack.Name}\n{Logic!.GetMainEndTime()}".TrimStart('\n');
        Utilities.SetItemIcon(uiIcon, pack.icon, makePix: false);
    }
}
