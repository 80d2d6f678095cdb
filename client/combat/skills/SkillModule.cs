/// <summary>Sends casts and what the player wants to learn, and applies what the server says of fights, skills and buffs.</summary>
public sealed partial class SkillModule : BaseObject, IServerMessage
{
    /// <summary>Whose names are red.</summary>
    readonly HashSet<long> inBattleIdList = [];

    readonly HashSet<long> enmityPlayerIdList = [];

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCUseSkillResult>(MessageID.GCUseSkillResult, handleUserSkillResult);
        net.Register<GCBroadcastuseSkill>(MessageID.GCBroadcastuseSkill, handleBroadCastUseSkill);
        net.Register<GCPushSkillHurtInfo>(MessageID.GCPushSkillHurtInfo, handlePushSkillHurtInfo);
        net.Register<GCPushCanCelSkill>(MessageID.GCPushCanCelSkill, handleCancelSkill);
        net.Register<GCPushSkillStatus>(MessageID.GCPushSkillStatus, handlePushSkillStatus);
        net.Register<GCLoginPushSkills>(MessageID.GCLoginPushSkills, handleLoginPushSkills);
        net.Register<GCBuffInfo>(MessageID.GCBuffInfo, handleServerBuffInfo);
        net.Register<GCAddEnterBattle>(MessageID.GCAddEnterBattle, handleAddEnterBattle);
        net.Register<GCDelEnterBattle>(MessageID.GCDelEnterBattle, handleDelEnterBattle);
        net.Register<GCEnterBattles>(MessageID.GCEnterBattles, handleEnterBattles);
        net.Register<GCLearnSkillResult>(MessageID.GCLearnSkillResult, handleLearnSkillResult);
        net.Register<GCAddSkill>(MessageID.GCAddSkill, handleAddSkill);
        net.Register<GCLearnQigongResult>(MessageID.GCLearnQigongResult, handleLearnQiGongResult);
        net.Register<GCSkillSetResult>(MessageID.GCSkillSetResult, handleSkillSetResult);
        net.Register<GCGetNewSkillResult>(MessageID.GCGetNewSkillResult, handleGetNewSkillResult);
        net.Register<GCPushBuffDamage>(MessageID.GCPushBuffDamage, handlePushBuffDamage);
        net.Register<GCPushEnmity>(MessageID.GCPushEnmity, handlePushEnmity);
        net.Register<GCPushShieldHp>(MessageID.GCPushShieldHp, handlePushShieldHp);
        net.Register<GCPushMental>(MessageID.GCPushMental, handleGCPushMental);
        net.Register<GCMentalLevelUpResult>(MessageID.GCMentalLevelUpResult, handleGCMentalLevelUpResult);
        net.Register<GCTriggerMental>(MessageID.GCTriggerMental, handleGCTriggerMental);
    }

    public bool IsInBattle(long entityId) => inBattleIdList.Contains(entityId);

    public bool IsEnmityPlayer(long playerId) => enmityPlayerIdList.Contains(playerId);

    protected override void OnRelease()
    {
        inBattleIdList.Clear();
        enmityPlayerIdList.Clear();
    }

    void handleAddEnterBattle(int msgId, GCAddEnterBattle message)
    {
        if (!message.HasGuid) return;
        inBattleIdList.Add(message.Guid);
        if (EntityManager.IsUser(message.Guid)) LogCtrl.Error("自己进入红名了");
        else ShowInBattle();
    }

    void handleDelEnterBattle(int msgId, GCDelEnterBattle message)
    {
        if (!message.HasGuid) return;
        inBattleIdList.Remove(message.Guid);
        Find(message.Guid)?.uiHeadInfo?.OutBattle();
    }

    void handleEnterBattles(int msgId, GCEnterBattles message)
    {
        long[] left = [.. inBattleIdList.Except(message.guidList)];
        inBattleIdList.Clear();
        inBattleIdList.UnionWith(message.guidList);
        foreach (long id in left) Find(id)?.uiHeadInfo?.OutBattle();
        ShowInBattle();
    }

    void handlePushEnmity(int msgId, GCPushEnmity message)
    {
        const int added = 1;
        bool changed = message.Type == added ? enmityPlayerIdList.Add(message.PlayerID) : enmityPlayerIdList.Remove(message.PlayerID);
        if (changed && Find(message.PlayerID) is { } player) EntityManager.Instance.RefreshHeadUIOf(player);
    }

    void ShowInBattle()
    {
        foreach (long id in inBattleIdList) Find(id)?.uiHeadInfo?.InBattle();
    }

    static CharacterEntity? Find(long id) => EntityManager.Instance.GetEntity<CharacterEntity>(id);
}
