using static LangStringDefine;
using static NotificationNames;

/// <summary>The messages of the player's identity and its outfit.</summary>
public sealed class IdentityModule : BaseObject, IServerMessage
{
    static IdentityManager Identity => IdentityManager.Instance;

    public static void SendSelectIdentity(int type) => Send(new CGSelectidentity { Type = type });
    public static void SendIdentityEquipTrain(int attrId) => Send(new CGIdentityEquipAddExp { Type = attrId });
    public static void SendEquipAdvance() => Send(new CGIdentityEquipUp());

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCSelectIdentity>(MessageID.GCSelectIdentity, HandleSelectIdentityResult);
        net.Register<GCLoginPushIdentity>(MessageID.GCLoginPushIdentity, HandleLoginPushIdentity);
        net.Register<GCIdentityLevelUp>(MessageID.GCIdentityLevelUp, HandleIdentityLevelUp);
        net.Register<GCIdentityExp>(MessageID.GCIdentityExp, HandleIdentityExp);
        net.Register<GCIdentityEquipAddExpResult>(MessageID.GCIdentityEquipAddExpResult, HandleIdentityEquipTrainResult);
        net.Register<GCIdentityEquipUpResult>(MessageID.GCIdentityEquipUpResult, HandleEquipAdvanceResult);
    }

    /// <summary>The identity itself has come in a push before.</summary>
    static void HandleSelectIdentityResult(int msgId, GCSelectIdentity result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        if (IdentityPrototype.Of(result.Type) is { } row)
            MessageTipsManager.ShowMessage(IdentitySelect, row.Name);
        EntityManager.User?.SetIdentityEquipId(result.EquipId);
        ChatModule.Instance.Clear(EnumChatChannel.Identity);
        Screens.CloseMutexUI(EnumUIType.GetIdentityPanel);
        Screens.OpenMutexUI(isCloseOthers: true, EnumUIType.IdentityPanel);
    }

    static void HandleLoginPushIdentity(int msgId, GCLoginPushIdentity push) => Identity.Initialization(push);

    static void HandleIdentityExp(int msgId, GCIdentityExp push)
    {
        if (push.Exp <= 0) return;
        if (push.Exp > Identity.curExp) MessageTipsManager.ShowMessage(GetIdentityExp, push.Exp - Identity.curExp);
        Identity.SetCurExp(push.Exp);
        Post(IDENTITY_RERFESH_EXP_LEVEL);
    }

    static void HandleIdentityLevelUp(int msgId, GCIdentityLevelUp push)
    {
        if (Identity.LevelRow is { } left)
        {
            MessageTipsManager.ShowMessage(GetIdentityExp, left.needExp + push.Exp - Identity.curExp);
            if (left.next <= 0) MessageTipsManager.ShowMessage(IdentityMaxLevel);
        }
        Identity.SetIdentityId(push.IdentityId, push.Exp, push.Capacity, push.ProfitSpace);
        if (Identity.LevelRow?.Skill is { } skill) MessageTipsManager.ShowMessage(GetIdentitySkill, skill.Name, skill.Desc);
        Identity.AddSkill(push.skillIdsList);
        Post(IDENTITY_RERFESH_EXP_LEVEL);
        MessageTipsManager.ShowMessage(IdentityLevelUp, Identity.identityLevel);
    }

    static void HandleIdentityEquipTrainResult(int msgId, GCIdentityEquipAddExpResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        if (Identity.GetEqiupAttr(result.Type) is { } before) CharacterHelp.ShowAttrubuteChangeUI([new(result.Type, before, result.Value)]);
        Identity.UpdateEquipAttrValue(result.Type, result.Value);
        MessageController.Instance.SendNotification(IDENTITY_RERFESH_TRAIN_ATTR, null, null, result.Type);
    }

    static void HandleEquipAdvanceResult(int msgId, GCIdentityEquipUpResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        Identity.Advance(result.EquipId, result.identityAttrsList);
        Post(IDENTITY_RERFESH_TRAIN_ATTR);
        Screens.GetUI<IdentityPanel>(EnumUIType.IdentityPanel)?.ShowIdentityLevelUpEffect();
    }
}
