public sealed partial class PlayerModule
{
    /// <summary>When the mode may change again, by the device's clock.</summary>
    public DateTime ChangePkModelTime { get; private set; }

    /// <summary>Asks the server for another mode, unless the player has to wait, fights, or stands on neutral ground.</summary>
    public static void SendChangeAttackState(int mode)
    {
        if (EntityManager.User is not { } user || PkModePrototype.Of(mode) is not { } row) return;
        double wait = (ModuleHelper.playerModule!.ChangePkModelTime - Clock.UtcNow).TotalSeconds;
        const int attackAll = 3, identity = 4;
        int current = user.GetIntAttribute((int)EnumAttributeType.PKMode);
        if (wait > 0) MessageTipsManager.ShowMessage(LangStringDefine.PkModeCoolTime, Math.Ceiling(wait));
        else if (current == mode) LogCtrl.Debug("PK mode {0} already", mode);
        else if (current is attackAll or identity && OnNeutralGround)
            MessageTipsManager.ShowMessage(LangStringDefine.AttackMode_InNeutralScene_NotChange);
        else if (user.IsEnterFight) MessageTipsManager.ShowMessage(LangStringDefine.AttackMode_InFight_NotChange);
        else if (RunBusinessManager.Instance.HasCommodity())
        {
            string question = Lang.RunBusiness_Change_PkMode.With(row.Name);
            Question.Ask(question, LeaveCaravan);
        }
        else SendMsgCGChangeAttackState(mode);

        void LeaveCaravan()
        {
            if (TeamModule.Current is { TeamMemberCount: > 0 } team) team.SendLeaveTeam();      // he has been asked
            SendMsgCGChangeAttackState(mode);
        }
    }

    /// <summary>Asks without looking.</summary>
    public static void SendMsgCGChangeAttackState(int mode) => Send(new CGChangeAttackState { State = mode });

    static bool OnNeutralGround
    {
        get
        {
            const int neutral = 20;
            // The server names an area on the way in, but says nothing on the way out: so the place decides.
            return SceneMapPrototype.All.Exists(area =>
                (int)area.SceneType == neutral && area.transitSceneId == ModuleHelper.sceneModule?.sceneId
                && CommonMathUtils.LessThanDistance(EntityManager.User!.position, area.planeCenter, area.planeRadius));
        }
    }

    /// <summary>The mode itself comes with the player's other numbers.</summary>
    void HandleChangeAttackStateResult(GCChangeAttackState message)
    {
        if (message.Result != Success || PkModePrototype.Of(message.State) is not { } row) return;
        RunBusinessCommodityManager.Instance.IsAutoChangeIdentity(row);
        int tip = row.group switch
        {
            1 => LangStringDefine.AttackMode_ChangePeace,
            2 => LangStringDefine.AttackMode_ChangeWargroup,
            3 => LangStringDefine.AttackMode_ChangePK,
            4 => LangStringDefine.AttackMode_ChangeIdentity,
            _ => 0,
        };
        if (tip > 0) MessageTipsManager.ShowMessage(tip, row.Name);
        ChangePkModelTime = Clock.UtcNow.AddSeconds(row.coolTime);
    }
}
