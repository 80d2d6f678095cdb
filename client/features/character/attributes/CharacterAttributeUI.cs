using Engine.UI;

/// <summary>The character's numbers on three pages, and the way to his peak level.</summary>
[Control("Character_Attribute")]
public sealed class CharacterAttributeUI : Component
{
    [Child("PeakLevel")] readonly Node peak = null!;
    [Child("PeakLevel/lv")] readonly Label peakLevel = null!;
    [Child("Base_Button")] readonly Toggle baseTab = null!;
    [Child("Detail_Button")] readonly Toggle detailTab = null!;
    [Child("btnSubMoney")] readonly Toggle moneyTab = null!;
    [Child("Pages")] readonly TabPages pages = null!;

    protected override void OnWake()
    {
        pages.Add<CharacterAttributeBase>(baseTab);
        pages.Add<CharacterAttributeDetail>(detailTab);
        pages.Add<CharacterAttributeSubMoney>(moneyTab);
        pages.Show(0);
        peak.OnClick(() => Screens.OpenMutexUI(EnumUIType.PeakLevelUI));
        this.Listen(NotificationNames.PLAYER_ATTRIBUTE_PEAK_LEVEL_CHANGE, ShowPeak);
    }

    protected override void OnEnabled() => ShowPeak();

    void ShowPeak()
    {
        peak.Active = SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.PeakLevel);
        peakLevel.Text = PeakLevelPrototype.Caption(EntityManager.User?.peakLevel ?? 0);
    }
}
