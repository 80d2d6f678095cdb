using Engine.UI;
using static HangUpManager;

/// <summary>One of the auto-battle's potions: which, below how many per cent, and whether at all. It changes the setting itself.</summary>
public sealed class HangUpDrugSetTemplate : Component, ICell<EnumDrugSetType>
{
    const int full = 100;

    /// <summary>Keeps a whole percentage from coming back one less, as floats would have it.</summary>
    const float roundingSlack = .001f;

    [Child("itemUI")] readonly UIItemNormalScr _itemUI = null!;
    [Child("desc")] readonly Label _labelDesc = null!;
    [Child("progress")] readonly Slider _progress = null!;
    [Child("push")] readonly Toggle _toggle = null!;

    EnumDrugSetType _type;

    AutoMedicineInfo Setting => HangUpManager.Instance.GetAutoDrugSetting(_type);

    bool _open => Setting.AutoMedicine == 1;

    public static int GetRealProgress(float slider) =>
        Math.Min(full, minDrugProgress + (int)((full - minDrugProgress) * slider + roundingSlack));

    public static float GetUIProgress(int percent) =>
        percent <= minDrugProgress ? 0 : (percent - minDrugProgress) / (float)(full - minDrugProgress);

    public void Show(EnumDrugSetType slot)
    {
        _type = slot;
        _progress.Value = GetUIProgress(Setting.HpOdds);
        UIExtraManager.SetButtonEventHandlerSign($"{(int)slot}", _itemUI.Node);
        Refresh();
    }

    protected override void OnWake()
    {
        _itemUI.OnClick(OnItemUIClicked);
        _toggle.OnClick(OnToggleClicked);
        _progress.Changed += OnProgressChange;
        this.Listen(NotificationNames.HANGUP_CHANGEDRUG, NotifyChangeDrug);
    }

    void Refresh()
    {
        var potion = PotionOf(Setting);
        int count = GetHangupDrugNum(potion);
        var colour = count < 1 ? EnumIconColor.Gray : EnumIconColor.Normal;
        UIItemFreshUtility.FreshUIPackNormalItem(_itemUI, (int)EnumBID.Item, potion?.itemId ?? 0, count, colour: colour);
        _itemUI.SetScrMemberInfo(EItemInfoType.Tag, count < 1);
        _itemUI.SetScrMemberInfo(EItemInfoType.RedReminder, count < 1 && potion is not null);
        string name = potion?.Item?.Name ?? Lang.AnyPotion;
        _labelDesc.Text = LangStringDefine.GetString(DrugTexts.Of(_type).Description, Setting.HpOdds, name);
        RefreshButtonState(_open);
    }

    void RefreshButtonState(bool on) => _toggle.Value = on;

    void OnItemUIClicked() => Screens.OpenMutexUI(EnumUIType.HangUpDrugListPanel, [_type]);

    void OnToggleClicked()
    {
        if (_open) Switch(on: false);
        else if (PotionOf(Setting) is null) OnItemUIClicked();
        else Switch(on: true);
        Refresh();
    }

    void OnProgressChange(float value)
    {
        if (_type == EnumDrugSetType.None) return;
        Setting.HpOdds = GetRealProgress(value);
        Refresh();
    }

    void NotifyChangeDrug(Notification notification)
    {
        if (notification.GetParam<EnumDrugSetType>(1) != _type) return;
        Setting.HpMedicineId = notification.GetParam<int>(0);
        if (Setting.HpMedicineId > 0 && !_open) Switch(on: true);
        Refresh();
        HangUpManager.Instance.UseDrug(_type);
        HangUpManager.Instance.CheckRedPoint();
    }

    void Switch(bool on)
    {
        Setting.AutoMedicine = on ? 1 : 0;
        MessageTipsManager.ShowMessage(on ? DrugTexts.Of(_type).SwitchedOn : DrugTexts.Of(_type).SwitchedOff);
    }
}
