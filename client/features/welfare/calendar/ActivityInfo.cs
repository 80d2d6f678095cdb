/// <summary>How far the player is with one activity of the calendar today.</summary>
public sealed class ActivityInfo(ActivityPrototype config)
{
    int _num;

    public ActivityPrototype Config => config;

    /// <summary>Earned here today.</summary>
    public int Liveness { get; private set; }

    public bool isGetTreasure { get; private set; }

    /// <summary>No box waits: there is none, or he has it.</summary>
    public bool HasGetTreasure => config.treasureItemId <= 0 || isGetTreasure;

    public ActivityPrototype.EGroup Group => config.group;
    public EnumIdentityType Identity => config.identity;
    public int level => config.level;
    public int sortId => config.sortId;

    /// <summary>A task of his level (or its box still waits for him), of his identity, and of his seat in the war group.</summary>
    public bool IsHis => (!config.IsOutgrown || IsFinish() && !HasGetTreasure)
        && (Identity == EnumIdentityType.None || Identity == IdentityManager.Instance.identityCamp)
        && (!config.Is(EnumActivityType.Fortress) || WarGroupManager.Instance.fortWarSign >= 0);

    bool IsOpenToPlayer =>
        EntityManager.User?.level >= level && !config.IsOutgrown && config.IsInEdition && IsUnderWay() && !config.HasEndedEarly;

    /// <summary>What the record leaves out stays as it was.</summary>
    public void Update(ActivityData? data)
    {
        if (data?.ActId != config.PrototypeId) return;
        if (data.HasActBoxState) isGetTreasure = data.ActBoxState == 1;
        if (data.HasJoinCount) SetNum(data.JoinCount);
        if (data.HasActiveness) Liveness = data.Activeness;
    }

    public void SetNum(int num) => _num = num;

    public int GetRemainNum() => Math.Max(0, config.num - _num);

    public bool IsFinish() =>
        config.num > 0 ? _num >= config.num : config.Is(EnumActivityType.Fortress) && WarGroupManager.Instance.HasSignedUp;

    /// <summary>By its periods alone, whatever an operator has opened.</summary>
    public bool IsUnderWay() => Group == ActivityPrototype.EGroup.Daily || config.openDesc?.IsUnderWay() == true;

    public bool CanJoin() => IsOpenToPlayer && !IsFinish();

    public bool ShowRedPoint()
    {
        if (IsFinish() && !HasGetTreasure) return true;
        if (!IsOpenToPlayer) return false;
        if (config.Is(EnumActivityType.Fortress) && WarGroupManager.Instance.fortWarSign >= 0) return !WarGroupManager.Instance.HasSignedUp;
        return !IsFinish() && Liveness < config.maxLiveness;
    }

    public string GetNumString() => config.num < 0 ? Lang.Activity_NoLimitTime : $"{_num}/{config.num}";

    public string GetLivenessString() => config.maxLiveness > 0 ? $"{Liveness}/{config.maxLiveness}" : Lang.Nothing;
}
