using static HangUpPrototype;

/// <summary>What the player has chosen for the auto-battle. The server keeps it.</summary>
public sealed partial class HangUpManager
{
    const int leastRange = 3;

    /// <summary>Before that there is nothing to save, and saving would wipe what the server has.</summary>
    bool hasSettings;

    /// <summary>While the settings' page is open: the potions as the server told them. What the player has changed there holds.</summary>
    Dictionary<int, (int, int, int)>? told;

    /// <summary>Metres around the centre.</summary>
    public int range { get; private set; }

    /// <summary>The qualities of equipment that he picks up, also while the auto-battle is off.</summary>
    public List<int> autoPickUpList { get; private set; } = [];

    /// <summary>Each an <see cref="OtherSettingType"/>.</summary>
    public List<int> otherSetting { get; private set; } = [];

    public bool Has(OtherSettingType option) => otherSetting.Contains((int)option);

    /// <summary>Whether the fight goes on after a login is this computer's memory, not the server's.</summary>
    public void Initialization(GCHangupInfo push)
    {
        if (told is null || !hasSettings)
        {
            range = push.Range;
            SetTypeParams(SettingType.Pick, push.pickUpList);
            SetTypeParams(SettingType.Other, push.fightSetsList);
            drugSettingList.Clear();
            skillGroupIdList = [.. push.skillInfoList];
        }
        hasSettings = true;
        foreach (var setting in push.autoMediInfoList) TakePotion(setting);
        InitSkillStateInfo();
        WatchDrugs();
        CheckRedPoint();
        if (!IsHangUp && Store.GetInt(GetPlayerPrefsKey()) == 1) SetState(true);
    }

    public IReadOnlyList<int> GetTypeParams(SettingType kind) => kind switch
    {
        SettingType.Range => [range],
        SettingType.Pick => autoPickUpList,
        SettingType.Other => otherSetting,
        _ => [],
    };

    public void SetTypeParams(SettingType kind, IEnumerable<int> values)
    {
        switch (kind)
        {
            case SettingType.Range: range = values.FirstOrDefault(leastRange); break;
            case SettingType.Pick: autoPickUpList = [.. values.Distinct()]; break;
            case SettingType.Other: otherSetting = [.. values.Distinct()]; break;
        }
    }

    /// <summary>From here to <see cref="SaveToServer"/> the player's changes go before what the server tells.</summary>
    public void BeginChanges() => told = drugSettingList.Values.ToDictionary(static setting => setting.Type, ValuesOf);

    public void SaveToServer()
    {
        told = null;
        if (!hasSettings) return;
        HangUpModule.SendAutoDrugSetting(drugSettingList.Values);
        HangUpModule.SendSetUseSkill(skillGroupIdList);
        foreach (var kind in Kinds) HangUpModule.SendUpdateHangUpInfo(kind, GetTypeParams(kind));
    }

    /// <summary>The server also tells of a potion that it has found for him.</summary>
    void TakePotion(AutoMedicineInfo setting)
    {
        var mine = GetDrugSettingByType((EnumDrugSetType)setting.Type);
        if (told is not null && mine is not null && ValuesOf(mine) != told.GetValueOrDefault(setting.Type)) return;
        SetAutoDrugSetting(setting);
        told?[setting.Type] = ValuesOf(setting);
    }

    static (int, int, int) ValuesOf(AutoMedicineInfo setting) => (setting.HpMedicineId, setting.HpOdds, setting.AutoMedicine);
}
