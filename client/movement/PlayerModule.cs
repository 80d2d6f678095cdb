/// <summary>Changes whom the player may attack.</summary>
public sealed class PlayerModule : BaseObject, IServerMessage
{
    const int success = 1, fighting = 1;

    /// <summary>When the mode may change again, by the device's clock.</summary>
    static DateTime changePkModelTime;

    public void RegisterMessageHandler() => NetManager.Instance.Register<GCChangeAttackState>(MessageID.GCChangeAttackState, HandleChangeAttackStateResult);

    /// <summary>Asks the server for another mode, unless the player has to wait or fights.</summary>
    public static void SendChangeAttackState(int mode)
    {
        if (EntityManager.User is not { } user || PrototypeManager.Instance.GetPrototype<PkModePrototype>(mode) is null) return;
        double wait = (changePkModelTime - DateTime.Now).TotalSeconds;
        if (wait > 0) MessageTipsManager.ShowMessage(LangStringDefine.PkModeCoolTime, Math.Ceiling(wait));
        else if (user.GetIntAttribute((int)EnumAttributeType.PKMode) == mode) LogCtrl.Debug("PK mode {0} already", mode);
        else if (user.GetIntAttribute((int)EnumAttributeType.FightState) == fighting) MessageTipsManager.ShowMessage(LangStringDefine.AttackMode_InFight_NotChange);
        else NetManager.Instance.Send(new CGChangeAttackState { State = mode });
    }

    protected override void OnLoad()
    {
        changePkModelTime = default;
        base.OnLoad();
    }

    /// <summary>The mode itself comes with the player's other numbers.</summary>
    static void HandleChangeAttackStateResult(int msgId, GCChangeAttackState message)
    {
        if (message.Result != success || PrototypeManager.Instance.GetPrototype<PkModePrototype>(message.State) is not { } row) return;
        int tip = row.group switch
        {
            1 => LangStringDefine.AttackMode_ChangePeace,
            2 => LangStringDefine.AttackMode_ChangeWargroup,
            3 => LangStringDefine.AttackMode_ChangePK,
            4 => LangStringDefine.AttackMode_ChangeIdentity,
            _ => 0,
        };
        if (tip > 0) MessageTipsManager.ShowMessage(tip, row.Name);
        changePkModelTime = DateTime.Now.AddSeconds(row.coolTime);
    }
}
