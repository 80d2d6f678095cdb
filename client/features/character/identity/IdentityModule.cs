/*
 * Carries the identity requests to the server and applies its answers. RegisterMessageHandler
 * binds each message type to a static handler, and the handlers write the news into the shared
 * IdentityManager, tell the player of it in tips, and mostly post a notification on which the
 * identity's panels redraw. Handlers that report a gain compare the message with the manager's old
 * values, so they have to do that before they store the new ones.
 */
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
        net.Register<GCSelectIdentity>(HandleSelectIdentityResult);
        net.Register<GCLoginPushIdentity>(HandleLoginPushIdentity);
        net.Register<GCIdentityLevelUp>(HandleIdentityLevelUp);
        net.Register<GCIdentityExp>(HandleIdentityExp);
        net.Register<GCIdentityEquipAddExpResult>(HandleIdentityEquipTrainResult);
        net.Register<GCIdentityEquipUpResult>(HandleEquipAdvanceResult);
    }

    /// <summary>The identity itself has come in a push before.</summary>
    static void HandleSelectIdentityResult(GCSelectIdentity result)
    {
        // A refused request ends here, so the outfit, the chat and the open windows stay as they
        // were.
        if (!NetManager.ResultSuccess(result.Result)) return;
        if (IdentityPrototype.Of(result.Type) is { } row)
            MessageTipsManager.ShowMessage(IdentitySelect, row.Name);
        EntityManager.User?.SetIdentityEquipId(result.EquipId);
        ChatModule.Instance.Clear(EnumChatChannel.Identity);
        Screens.CloseMutexUI(EnumUIType.GetIdentityPanel);
        Screens.OpenMutexUI(isCloseOthers: true, EnumUIType.IdentityPanel);
    }

    static void HandleLoginPushIdentity(GCLoginPushIdentity push) => Identity.Initialization(push);

    static void HandleIdentityExp(GCIdentityExp push)
    {
        if (push.Exp <= 0) return;
        // The push carries the total, not the gain: with 120 stored, a push of 150 announces 30. A
        // total that hasn't grown is stored without a tip, and one of zero or less has been
        // dropped above.
        if (push.Exp > Identity.curExp) MessageTipsManager.ShowMessage(GetIdentityExp, push.Exp - Identity.curExp);
        Identity.SetCurExp(push.Exp);
        Post(IDENTITY_RERFESH_EXP_LEVEL);
    }

    static void HandleIdentityLevelUp(GCIdentityLevelUp push)
    {
        // Taken before SetIdentityId replaces the level and experience that the gain is reckoned
        // from.
        if (Identity.LevelRow is { } left)
        {
            // What was still missing in the old level plus what is already there in the new one:
            // with 100 needed, 80 held and 30 pushed, the tip says 50.
            MessageTipsManager.ShowMessage(GetIdentityExp, left.needExp + push.Exp - Identity.curExp);
            if (left.next <= 0) MessageTipsManager.ShowMessage(IdentityMaxLevel);
        }
        Identity.SetIdentityId(push.IdentityId, push.Exp, push.Capacity, push.ProfitSpace);
        // LevelRow is read anew, because SetIdentityId has just changed the level; a level without
        // a skill gives no tip.
        if (Identity.LevelRow?.Skill is { } skill) MessageTipsManager.ShowMessage(GetIdentitySkill, skill.Name, skill.Desc);
        Identity.AddSkill(push.skillIdsList);
        Post(IDENTITY_RERFESH_EXP_LEVEL);
        MessageTipsManager.ShowMessage(IdentityLevelUp, Identity.identityLevel);
    }

    static void HandleIdentityEquipTrainResult(GCIdentityEquipAddExpResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        // The old value must be fetched before the update below overwrites it. An attribute the
        // manager doesn't know gets no popup, but its value is still passed on to be stored.
        if (Identity.GetEqiupAttr(result.Type) is { } before) CharacterHelp.ShowAttrubuteChangeUI([new(result.Type, before, result.Value)]);
        Identity.UpdateEquipAttrValue(result.Type, result.Value);
        MessageController.Instance.SendNotification(IDENTITY_RERFESH_TRAIN_ATTR, null, null, result.Type);
    }

    static void HandleEquipAdvanceResult(GCIdentityEquipUpResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        Identity.Advance(result.EquipId, result.identityAttrsList);
        Post(IDENTITY_RERFESH_TRAIN_ATTR);
        // The answer may come when the panel isn't open; then only the effect is left out.
        Screens.GetUI<IdentityPanel>(EnumUIType.IdentityPanel)?.ShowIdentityLevelUpEffect();
    }
}
