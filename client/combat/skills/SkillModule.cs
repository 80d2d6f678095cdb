/// <summary>Sends casts and what the player wants to learn, and applies what the server says of fights, skills and buffs.</summary>
public sealed partial class SkillModule : BaseObject, IServerMessage
{
    /// <summary>Whose names are red.</summary>
    readonly HashSet<long> inBattleIdList = [];

    /// <summary>
    /// handlePushEnmity keeps this set. TargetManager.GetTargetCamp reads it through IsEnmityPlayer
    /// when it judges players and their pets for a user in the kill camp.
    /// </summary>
    readonly HashSet<long> enmityPlayerIdList = [];

    /// <summary>
    /// Ties each message type to its handler. A new handler does nothing until it has a line here.
    /// </summary>
    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCUseSkillResult>(handleUserSkillResult);
        net.Register<GCBroadcastuseSkill>(handleBroadCastUseSkill);
        net.Register<GCPushSkillHurtInfo>(handlePushSkillHurtInfo);
        net.Register<GCPushCanCelSkill>(handleCancelSkill);
        net.Register<GCPushSkillStatus>(handlePushSkillStatus);
        net.Register<GCLoginPushSkills>(handleLoginPushSkills);
        net.Register<GCBuffInfo>(handleServerBuffInfo);
        net.Register<GCAddEnterBattle>(handleAddEnterBattle);
        net.Register<GCDelEnterBattle>(handleDelEnterBattle);
        net.Register<GCEnterBattles>(handleEnterBattles);
        net.Register<GCLearnSkillResult>(handleLearnSkillResult);
        net.Register<GCAddSkill>(handleAddSkill);
        net.Register<GCLearnQigongResult>(handleLearnQiGongResult);
        net.Register<GCSkillSetResult>(handleSkillSetResult);
        net.Register<GCGetNewSkillResult>(handleGetNewSkillResult);
        net.Register<GCPushBuffDamage>(handlePushBuffDamage);
        net.Register<GCPushEnmity>(handlePushEnmity);
        net.Register<GCPushShieldHp>(handlePushShieldHp);
        net.Register<GCPushMental>(handleGCPushMental);
        net.Register<GCMentalLevelUpResult>(handleGCMentalLevelUpResult);
        net.Register<GCTriggerMental>(handleGCTriggerMental);
    }

    /// <summary>
    /// Answers from the server's ids alone, so it holds for an entity that isn't loaded too.
    /// </summary>
    public bool IsInBattle(long entityId) => inBattleIdList.Contains(entityId);

    public bool IsEnmityPlayer(long playerId) => enmityPlayerIdList.Contains(playerId);

    void handleAddEnterBattle(GCAddEnterBattle message)
    {
        if (!message.HasGuid) return;
        inBattleIdList.Add(message.Guid);
        // The user's own id stays in the set, but here it is logged instead of refreshing the
        // names.
        if (EntityManager.IsUser(message.Guid)) LogCtrl.Error("自己进入红名了");
        else ShowInBattle();
    }

    void handleDelEnterBattle(GCDelEnterBattle message)
    {
        if (!message.HasGuid) return;
        inBattleIdList.Remove(message.Guid);
        // The id is dropped even if its entity isn't found; only the name then has nothing to
        // update.
        Find(message.Guid)?.uiHeadInfo?.OutBattle();
    }

    void handleEnterBattles(GCEnterBattles message)
    {
        // Must be copied into an array before the set is cleared, since Except is lazy and would
        // find nothing afterwards. With 1, 2, 3 in the set and 2, 4 in the message, left is 1, 3
        // and the set becomes 2, 4.
        long[] left = [.. inBattleIdList.Except(message.guidList)];
        inBattleIdList.Clear();
        inBattleIdList.UnionWith(message.guidList);
        foreach (long id in left) Find(id)?.uiHeadInfo?.OutBattle();
        ShowInBattle();
    }

    void handlePushEnmity(GCPushEnmity message)
    {
        const int added = 1;
        // Type 1 adds and any other type removes. Add and Remove tell whether the set really
        // changed, so a repeated push doesn't refresh the head again.
        bool changed = message.Type == added ? enmityPlayerIdList.Add(message.PlayerID) : enmityPlayerIdList.Remove(message.PlayerID);
        if (changed && Find(message.PlayerID) is { } player) EntityManager.Instance.RefreshHeadUIOf(player);
    }

    void ShowInBattle()
    {
        // Goes through the whole set and not just the new ids, so an entity that has appeared
        // since the last call is marked as well.
        foreach (long id in inBattleIdList) Find(id)?.uiHeadInfo?.InBattle();
    }

    /// <summary>
    /// Null when there is no such entity. Messages may name one that isn't here, so callers must
    /// allow for that.
    /// </summary>
    static CharacterEntity? Find(long id) => EntityManager.Instance.GetEntity<CharacterEntity>(id);
}
