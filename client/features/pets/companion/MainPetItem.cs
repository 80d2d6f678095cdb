/*
 * Drives the pet's button on the main screen. Show redraws it for the followed notifications,
 * refreshPetAttribute sets just the two bars, and while the pet is dead OnStep turns the level
 * label into a countdown to PetManager.LiveTime. Show hands its state to OnStep through isPetDead
 * and shownSeconds.
 */
using Engine.UI;
using static EnumAttributeType;
using static NotificationNames;
using static PetManager;

/// <summary>The pet on the main screen: its level, its bars while it is out, and how long it stays down.</summary>
public sealed class MainPetItem : Component
{
    [Child("head")] readonly Picture head = null!;
    [Child("PetLV_Label")] readonly Label _lblPetLv = null!;
    [Child("Bars")] readonly Node _goPetAttr = null!;
    [Child("Bars/HP_Slider")] readonly ProgressBar _sliderPetHP = null!;
    [Child("Bars/MP_Slider")] readonly ProgressBar _sliderPetMP = null!;

    bool isPetDead;
    /// <summary>
    /// Show resets this to long.MaxValue, which no countdown reaches, so the next OnStep of a dead
    /// pet writes the time over the level that Show has just put there.
    /// </summary>
    long shownSeconds;

    static PetManager Manager => PetManager.Instance;

    protected override void OnWake()
    {
        Node.OnClick(Open);
        this.FollowRedPoint(EnumSystemOpen.Pet);
        this.Listen(REFRESH_PET_ATTRIBUTE, refreshPetAttribute);
        this.Follow(Show, SYSTEM_OPEN_FUNCTION, PET_STATE_CHANGE, PET_DEAD, PET_LEVEL_UP, PET_HUANHUA);
    }

    protected override void OnStep()
    {
        if (!isPetDead) return;
        // LiveTime is in milliseconds, Clock.Time in seconds. Rounding up turns 12100 at second 10
        // into 3, not 2.1.
        long seconds = (long)Math.Ceiling(Manager.LiveTime / 1000.0 - Clock.Time);
        if (seconds != shownSeconds) _lblPetLv.Text = Utilities.GetTimeString2(shownSeconds = seconds);
    }

    static void Open()
    {
        if (Manager.IsDead) MessageTipsManager.ShowMessage(LangStringDefine.PetStillDown);
        else Manager.OpenPetUI();
    }

    void Show()
    {
        Node.Active = SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.Pet);
        (isPetDead, shownSeconds) = (Manager.GetPetState() == EnumPetFightState.Dead, long.MaxValue);
        if (Manager.Pet.Form is { } form) head.Texture = AssetBundleManager.Instance.LoadUITexture(form.headIcon);
        UIUtility.SetIconColor(head, isPetDead ? EnumIconColor.Gray : EnumIconColor.Normal);
        _lblPetLv.Text = $"{Manager.Level}";
        _goPetAttr.Active = Manager.GetPetState() == EnumPetFightState.Fight;
        refreshPetAttribute();
    }

    void refreshPetAttribute()
    {
        // Without an entity the bars keep their last values.
        if (Manager.PetEntity is not { } pet) return;
        _sliderPetHP.Value = CharacterHelp.GetUserValueRate(pet, HP, MaxHP);
        _sliderPetMP.Value = CharacterHelp.GetUserValueRate(pet, MP, MaxMP);
    }
}
