/*
 * Handles founding, renaming and a change of notice, each as one request that checks the player,
 * changes the group and answers him. Founding and renaming both take their name from FreeName,
 * which cleans it and refuses one already used in the realm. Both are paid for, while a new notice
 * is free.
 */
namespace Server;

/// <summary>Founds war groups, and changes what they are called and what they declare.</summary>
sealed class GroupFounding : Feature
{
    const int leastLevel = 2048, price = 2049, renamePrice = 2054;      // settings
    const int widestName = 16, widestNotice = 80;

    WarGroups Groups => Get<WarGroups>();

    [On]
    void Found(Player player, CGCreatWarGroupMsg wish)
    {
        Require(Groups.Of(player) is null, Texts.AlreadyInWarGroup);
        int level = Tables.Setting<int>(leastLevel);
        Require(player.Level >= level, Texts.WARGROUP_CREATE_LEVEL_NOT_ENOUGH, level);
        // Both texts are judged before the payment below, so a bad name or notice costs nothing.
        string name = FreeName(player.Realm, wish.Name), notice = Writing.Judge(wish.Notice, widestNotice);
        Require(notice != "", Texts.WARGROUP_DECLARATION_LENGTH);
        player.Trade(pay: Tables.Setting<Goods>(price));
        var group = Groups.Found(player, name, notice, Tables.Get<GroupFlagRow>(wish.Flag).Id);
        group.AcceptsAll = wish.IsAutoCome == 1;
        player.Send(new GCCreatWarGroupResult { Result = 1, WarGroup = Groups.Record(group) });
    }

    [On]
    void Rename(Player player, CGModifyNameMsg wish)
    {
        var group = Groups.Own(player, GroupRight.Rename);
        group.Name = FreeName(player.Realm, wish.Name);
        player.Trade(pay: Tables.Setting<Goods>(renamePrice));
        Groups.Chronicle(group, Texts.GroupLogRenamed, player.Name, group.Name);
        // The title is shown again to members who are present, since the group's name has just
        // changed.
        foreach (var member in Groups.Present(group)) Groups.ShowTitle(member);
        player.Send(new GCModifyNameResult { Result = 1, Name = group.Name });
    }

    [On]
    void Declare(Player player, CGModifyNoticeMsg wish)
    {
        var group = Groups.Own(player, GroupRight.Declare);
        string notice = Writing.Judge(wish.Notice, widestNotice);
        // Declaring the same words again leaves no entry in the chronicle, but is still answered.
        // Unlike at founding, an empty notice is not refused here.
        if (notice != group.Notice) Groups.Chronicle(group, Texts.GroupLogDeclared, player.Name);
        group.Notice = notice;
        player.Send(new GCModifyNoticeResult { Result = 1, Notice = notice });
    }

    /// <summary>
    /// Callers must store what this returns, not the text that was asked for, because Judge may
    /// have changed it.
    /// </summary>
    string FreeName(Realm realm, string wanted)
    {
        string name = Writing.Judge(wanted, widestName);
        Require(name != "", Texts.WARGROUP_NAME_NAME_LENGTH);
        Require(Writing.IsFree(name, Groups.All(realm).Select(group => group.Name)), Texts.WarGroupNameTaken);
        return name;
    }
}
