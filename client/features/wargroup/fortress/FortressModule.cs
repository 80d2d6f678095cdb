/// <summary>Asks for forts and sieges, and keeps who holds which and where the player's war group stands.</summary>
public sealed partial class FortressModule : BaseObject, IServerMessage
{
    readonly Dictionary<int, MonsterHp> dictGate = [];

    bool hasHeartFallen;

    public static FortressModule Instance => ModuleManager.Instance.GetModule<FortressModule>()!;

    /// <summary>The fort that his group has signed up for; 0 for none.</summary>
    public int SignId { get; private set; }

    /// <summary>The fort that he last asked to enter.</summary>
    public int FightId { get; private set; }

    /// <summary>The holders by their forts; none until the server has named them.</summary>
    public Dictionary<int, FortWarMasterInfo>? MapDict { get; private set; }

    public bool IsAttacker { get; private set; }

    /// <summary>His seat lets him sign the group up, give forts up, and choose where the fallen rise.</summary>
    public static bool UserCommands =>
        WarGroupPowerPrototype.HasPower(EntityManager.User?.warGroupPos ?? 0, EWarGroupMemberPrivilege.Privilege_Fortess);

    public static bool IsOwnGroup(long id) => id > 0 && id == EntityManager.User?.warGroupId;

    public IEnumerable<FortressPrototype> OwnForts =>
        OwnHoldings.Select(held => FortressPrototype.Of(held.FortWarId)).OfType<FortressPrototype>();

    IEnumerable<FortWarMasterInfo> OwnHoldings => MapDict?.Values.Where(held => IsOwnGroup(held.WarGroupId)) ?? [];

    public FortWarMasterInfo? GetCityWarGroupInfo(int fortId) => MapDict?.GetValueOrDefault(fortId);

    public int GetAlreadyTakeFortNum() => OwnHoldings.Count();

    /// <summary>His group has to give one up before it can sign up for this one.</summary>
    public bool HoldsTooManyFor(FortressPrototype fort) => GetAlreadyTakeFortNum() > fort.FortMax;

    /// <summary>From 0 to 1.</summary>
    public float GetGateHp(int npcId) => dictGate.GetValueOrDefault(npcId) is { MaxHp: > 0 } gate ? (float)gate.Hp / gate.MaxHp : 0;

    public static void SendGetFortInfo(int fortId)
    {
        if (fortId < 1) return;
        UIControlCenter.UIPanelManager.OpenConnectingUI();
        Send(new CGGetFortWarInfoMsg { FortWarId = fortId });
    }

    public static void SendGetSignInfo() => Send(new CGGetSignUpInfoMsg());

    public static void SendGetFortMaster() => Send(new CGGetFortWarMasterMsg());

    public static void SendSignUp(int fortId)
    {
        if (fortId > 0) Send(new CGFortWarSignUpMsg { FortWarId = fortId });
    }

    public static void SendCancelSignUp() => Send(new CGFortWarCancelSignUpMsg());

    public static void SendCancelTakeFort(int fortId) => Send(new CGFortWarDropMsg { FortWarId = fortId });

    public void SendGetRelivePoint() => Send(new CGGetReliveIndexMsg { FortWarId = FightId });

    public void SendSetRelivePoint(int index) => Send(new CGSetReliveIndexMsg { FortWarId = FightId, Index = index });

    public static void SendGetEnterInfo() => Send(new CGGetCanJoinFortWarMsg());

    public void SendEnterFort(int fortId) => Send(new CGJoinFortWarMsg { FortWarId = FightId = fortId });

    public static void SendExitWar() => Send(new CGExitFortWarMsg());

    /// <summary>With every change of scene; a siege that goes on says anew how it stands.</summary>
    public void ForgetSiege()
    {
        IsAttacker = hasHeartFallen = false;
        dictGate.Clear();
    }
}
