using static NotificationNames;

/// <summary>The potions that are drunk by themselves, whether the auto-battle is on or not.</summary>
public sealed partial class HangUpManager
{
    /// <summary>That a potion has run out is said at every so manieth tick.</summary>
    const int UseDrugIntervalTime = 6;

    /// <summary>A cooldown begins with the server's answer; until then each further blow would ask again.</summary>
    const float answerSeconds = .5f;

    readonly Dictionary<EnumDrugSetType, double> askedAt = [];
    readonly Subscriptions listeners = new();
    int updateNum;

    public enum EnumDrugSetType { None, PlayerHp, PlayerMp, PetHp, PetMp }

    public static IReadOnlyList<EnumDrugSetType> drugUIOrder { get; } =
        [EnumDrugSetType.PlayerHp, EnumDrugSetType.PlayerMp, EnumDrugSetType.PetHp, EnumDrugSetType.PetMp];

    /// <summary>The lowest threshold that can be chosen, in per cent.</summary>
    public static int minDrugProgress =>
        int.TryParse(SystemPrototype.GetStringParam(SystemPrototype.HangUpDrugLowProgress), out int least) ? least : 10;

    /// <summary>A setting's <c>HpMedicineId</c> is a row of <see cref="HangupdrugListPrototype"/>, not an item.</summary>
    public SortedDictionary<EnumDrugSetType, AutoMedicineInfo> drugSettingList { get; } = [];

    public AutoMedicineInfo? GetDrugSettingByType(EnumDrugSetType slot) => drugSettingList.GetValueOrDefault(slot);

    /// <summary>Makes an empty one for a slot that has none.</summary>
    public AutoMedicineInfo GetAutoDrugSetting(EnumDrugSetType slot) =>
        GetDrugSettingByType(slot) ?? (drugSettingList[slot] = new() { Type = (int)slot });

    public void SetAutoDrugSetting(AutoMedicineInfo setting) => drugSettingList[(EnumDrugSetType)setting.Type] = setting;

    public static HangupdrugListPrototype? PotionOf(AutoMedicineInfo setting) => HangupdrugListPrototype.Of(setting.HpMedicineId);

    public static int GetHangupDrugNum(HangupdrugListPrototype? potion) => potion?.Owned ?? 0;

    /// <summary>Drinks the slot's potion if what it restores is below the threshold.</summary>
    public void UseDrug(EnumDrugSetType slot)
    {
        if (EntityManager.User is not { IsDeath: false } user) return;      // nor can he give his pet anything
        bool isOwn = slot is EnumDrugSetType.PlayerHp or EnumDrugSetType.PlayerMp;
        CharacterEntity? drinker = isOwn ? user : Kw.Follow.PetFollowDirector.Pet;
        if (drinker is not { IsDeath: false } || GetDrugSettingByType(slot) is not { AutoMedicine: 1 } setting) return;
        bool isMana = slot is EnumDrugSetType.PlayerMp or EnumDrugSetType.PetMp;
        (long now, long most) = isMana ? (drinker.curMp, drinker.maxMp) : (drinker.curHp, drinker.maxHp);
        bool isEnough = most > 0 && now * 100 >= most * setting.HpOdds;
        if (!isEnough && PotionOf(setting) is { } potion) SendUseItem(potion, slot);
    }

    /// <summary>The settings show a point while a chosen potion has run out.</summary>
    public void CheckRedPoint() => MainUIRedPointListioner.UpdateRedPointState(
        EnumSystemOpen.Skill_hangUp, drugSettingList.Values.Any(static setting => PotionOf(setting) is { Owned: < 1 }));

    void TickDrugs()
    {
        updateNum = (updateNum + 1) % UseDrugIntervalTime;
        for (var slot = EnumDrugSetType.PlayerHp; slot <= EnumDrugSetType.PetMp; slot++) UseDrug(slot);
    }

    void SendUseItem(HangupdrugListPrototype potion, EnumDrugSetType slot)
    {
        if (potion.FindInBag() is not { info: { } info, num: > 0 } item)
        {
            if (updateNum == 0) MessageTipsManager.ShowMessage(DrugTexts.Of(slot).RunOut);
            return;
        }
        if (item.IsCD() || askedAt.TryGetValue(slot, out double last) && Clock.Time < last + answerSeconds) return;
        askedAt[slot] = Clock.Time;
        PackageModule.SendUseItem(info, 1);
    }

    /// <summary>Once, though a line that was cut brings the settings again.</summary>
    void WatchDrugs()
    {
        listeners.Clear();
        listeners.Add(PLAYER_ATTRIBUTE_HP_CHANGE, PlayerHPChange);
        listeners.Add(PLAYER_ATTRIBUTE_MP_CHANGE, PlayerMPChange);
        listeners.Add(PET_ATTRIBUTE_HP_CHANGE, PetHPChange);
        listeners.Add(PET_ATTRIBUTE_MP_CHANGE, PetMPChange);
        listeners.Add(HANGUP_REFRESH_DRUG, DrugChange);
    }

    void PlayerHPChange(Notification notification) => UseDrug(EnumDrugSetType.PlayerHp);
    void PlayerMPChange(Notification notification) => UseDrug(EnumDrugSetType.PlayerMp);
    void PetHPChange(Notification notification) => UseDrug(EnumDrugSetType.PetHp);
    void PetMPChange(Notification notification) => UseDrug(EnumDrugSetType.PetMp);
    void DrugChange(Notification notification) => UseDrug(notification.GetParam<EnumDrugSetType>(0));
}
