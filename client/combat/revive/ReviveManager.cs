/// <summary>What the dead player can do: who struck him down, what rising on the spot costs, and how long he has to choose.</summary>
public sealed class ReviveManager : Singleton<ReviveManager>
{
    /// <summary>Seconds that the screen stays once he may rise.</summary>
    float _waitTime = 30;

    /// <summary>Seconds since the screen opened.</summary>
    float _curTime;

    bool _showUI;

    /// <summary>Items for the first paid revival, the second, and so on; the last holds for all further ones.</summary>
    int[] _reviveCostNum = [];

    // Revivals so far, paid and free.
    int _curReviveTime, _useFreeCount;

    string _killName = "";
    SceneMapPrototype? _sceneConfig;

    public enum EnumReviveType { SafeRevive, LocalRevive }

    /// <summary>The server wants the screen shown for this death.</summary>
    public bool canOpenUI { get; set; } = true;

    public int reviveBindItemId { get; private set; }
    public int reviveItemId { get; private set; }

    public static bool RevivesByItself => HangUpManager.Instance.Has(HangUpPrototype.OtherSettingType.AutoRevive);

    public override void On_Init()
    {
        if (SystemPrototype.GetStringParam(SystemPrototype.ReviveWaitTime) != "")
            _waitTime = SystemPrototype.GetFloatParam(SystemPrototype.ReviveWaitTime);
        if (Numbers(SystemPrototype.ReviveCostItem) is [var bound, var unbound]) (reviveBindItemId, reviveItemId) = (bound, unbound);
        _reviveCostNum = Numbers(SystemPrototype.ReviveCostNum);

        static int[] Numbers(int setting) => XmlUtil.ParseString<int>(SystemPrototype.GetStringParam(setting), XmlUtil.Commas);
    }

    public void OpenReviveUI()
    {
        if (!canOpenUI) return;
        _curTime = 0;
        if (ModuleHelper.sceneModule is { } scene) _sceneConfig = SceneMapPrototype.Of(scene.sceneId);
        if (_sceneConfig is { SceneType: EnumSceneType.Arena }) return;
        if (TryAutoReviveHere()) return;
        if (RevivesByItself && _sceneConfig is { reviveLimitTime: < 1 })
        {
            PlayerModule.SendReborn(EnumReviveType.SafeRevive);
            return;
        }
        _showUI = true;
        Screens.CloseUI(EnumUIType.EquipTipsUI);
        Screens.OpenMutexUI(true, EnumUIType.ReviveUI);
    }

    /// <summary>Asks to rise on the spot, if the player has chosen that, the scene lets him do so at once, and he can pay.</summary>
    public bool TryAutoReviveHere()
    {
        var scene = SceneMapPrototype.Of(ModuleHelper.sceneModule?.sceneId ?? 0);
        if (!RevivesByItself || scene is not { allowLocalRevive: true, reviveLimitTime: < 1 }) return false;
        if (GetLeftFreeCount() < 1 && !IsCostEnough()) return false;
        PlayerModule.SendReborn(EnumReviveType.LocalRevive);
        return true;
    }

    public void CloseReviveUI()
    {
        (_curTime, _showUI) = (0, false);
        Screens.CloseMutexUI([EnumUIType.ReviveUI]);
    }

    /// <summary>
    /// When the time is up the screen closes, and the server sends him to the safe point. Until then it comes back from behind
    /// whatever has taken its place.
    /// </summary>
    public override void On_Update(float ElapsedSeconds)
    {
        if (!_showUI || _sceneConfig is null) return;
        _curTime += ElapsedSeconds;
        if (SecondsLeft <= 0) CloseReviveUI();
        else if (!Screens.HasMutexUI && EntityManager.User is { IsDeath: true }) Screens.OpenMutexUI(EnumUIType.ReviveUI);
    }

    public float GetCurTime() => _curTime;

    public string GetLastTime() => Lang.ReviveTime.With(Math.Max(0, (int)SecondsLeft));

    public void SetReviveTime(int paid) => _curReviveTime = paid;

    public void SetUseFreeCount(int used) => _useFreeCount = used;

    public int GetLeftFreeCount() => SystemPrototype.GetIntConfig(EnumSystemIntParam.ReviveFreeNum) - _useFreeCount;

    public void SetKillName(string name) => _killName = name;

    public string GetKillName() => string.IsNullOrEmpty(_killName)
        ? Lang.Revive_Kill_Empty
        : Lang.Revive_Kill_Name.With(_killName);

    /// <summary>Whether he has the items for rising on the spot; tells him when he hasn't.</summary>
    public bool IsCostEnough()
    {
        if (Held >= Needed) return true;
        if (ItemPrototype.Of(reviveItemId) is { } item) MessageTipsManager.ShowMessage(LangStringDefine.ItemNotEnough, item.Name);
        return false;
    }

    public string GetCostItemIcon() => ItemPrototype.Of(reviveBindItemId)?.Icon ?? "";

    public string GetCostString() => Held >= Needed ? $"{Held}/{Needed}" : UIUtility.GetConditionStr($"{Held}/{Needed}", false);

    float SecondsLeft => _waitTime + (_sceneConfig?.reviveLimitTime ?? 0) - _curTime;

    int Held => ModuleHelper.packageModule?.GetItemNum((int)EnumBID.Item, [reviveBindItemId, reviveItemId]) ?? 0;

    /// <summary>None when the tables name no price: then it can't be paid.</summary>
    int? Needed => _reviveCostNum.Length == 0 ? null : _reviveCostNum[Math.Clamp(_curReviveTime, 0, _reviveCostNum.Length - 1)];
}
