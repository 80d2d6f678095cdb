/*
 * Carries out what players ask of their lists, keeps these in each one's Contacts, and pushes
 * every change to the client concerned. A friendship is made of two one-sided entries: Add writes
 * the player's own through Befriend, and the other's follows when he adds him in turn, or at once
 * if either is a resident. Until then Propose lets the other know, as far as Knocks allows. Part
 * removes both entries and remembers the closeness for a later Befriend. Add and Block prune
 * first, so that deleted characters don't use up places.
 */
namespace Server;

/// <summary>
/// Keeps each character's friends, enemies, blacklist and recent partners. Two players are friends of each other once both have said
/// so; a resident is glad of everybody.
/// </summary>
public sealed partial class Friends : Feature
{
    public const int MostListed = 100;

    const int mostRecent = 20, recommended = 24, yes = 1;

    /// <summary>The player has the other on his list.</summary>
    public bool AreFriends(Player player, long other) => player.Kept<Contacts>().Friends.ContainsKey(other);

    /// <summary>The reader wants no line of that sender.</summary>
    public bool Blocks(Player reader, long sender) => reader.Kept<Contacts>().Blocked.Contains(sender);

    /// <summary>A private line has passed between the two; either may be away.</summary>
    public void Talked(Player one, Player other)
    {
        // Each side is judged by its own blacklist, so the talk may show up on one list only.
        PutOnTop(one, other);
        PutOnTop(other, one);
    }

    [On]
    void Add(Player player, CGAddFriend wish)
    {
        Call.IfRefused(new GCAddFriendResult());        // the client's queue of requests waits for it
        Require(wish.PlayerID != player.Id, Texts.Friend_Not_Addition_Self);
        var other = Need(Known(player, wish.PlayerID), Texts.Friend_Unknown);
        var (mine, his) = (Pruned(player), Pruned(other));
        Require(!mine.Friends.ContainsKey(other.Id), Texts.Friend_In_Friend);
        Require(mine.Friends.Count < MostListed, Texts.Friend_Not_More);
        // If the other already lists him, this is a yes to an earlier request, and neither the
        // other's refusal of friends nor his blacklist stands in the way.
        bool isAnswer = his.Friends.ContainsKey(player.Id);
        Require(isAnswer || !his.RefusesFriends && !his.Blocked.Contains(player.Id), Texts.Friend_Refuses);
        Befriend(player, other);
        player.Send(new GCAddFriendResult());
        // The yes clears the other's count at this player's door: after three unanswered requests
        // he starts from nothing again.
        if (isAnswer) Get<Knocks>().Answered(player, other.Id, yes: true);
        else if (player.IsResident || other.IsResident) Befriend(other, player);
        else Propose(player, other);
    }

    [On]
    void Remove(Player player, CGDelFriend wish)
    {
        Require(AreFriends(player, wish.Guid), Texts.Novitiate_Is_Friend);
        Part(player, wish.Guid);
        player.Send(new GCDelFriendResult());
    }

    [On]
    void Block(Player player, CGAddBlack wish)
    {
        Require(wish.PlayerID != player.Id, Refusal.NoClick);
        var other = Need(Known(player, wish.PlayerID), Texts.Friend_Unknown);
        var contacts = Pruned(player);
        Require(!contacts.Blocked.Contains(other.Id), Texts.Friend_Is_BlackList);
        Require(contacts.Blocked.Count < MostListed, Texts.Friend_BlackList_Full);
        contacts.Blocked.Add(other.Id);
        // One entry on either side is enough, since Part clears both.
        if (AreFriends(player, other.Id) || AreFriends(other, player.Id)) Part(player, other.Id);
        if (contacts.Recent.Remove(other.Id)) PushRecent(player, other, offTheList);
        PushBlocked(player, Change.Add, [other.Id]);
        player.Send(new GCAddBlackResult());
    }

    [On]
    void Unblock(Player player, CGDelBlack wish)
    {
        // Unblocking somebody who isn't on the list is refused here, before anything is pushed.
        Require(player.Kept<Contacts>().Blocked.Remove(wish.PlayerID), Refusal.Silent);
        PushBlocked(player, Change.Remove, [wish.PlayerID]);
        player.Send(new GCDelBlackResult());
    }

    [On]
    static void Configure(Player player, CGFriendConfig wish)
    {
        player.Kept<Contacts>().RefusesFriends = wish.Flag == yes;
        PushConfig(player);
    }

    [On]
    void Find(Player player, CGFindFriend wish)
    {
        // The whole name must match, apart from case and outer spaces; a missing name matches
        // nobody.
        var role = Server.Players.RolesOn(player.Realm)
            .FirstOrDefault(role => role.Id != player.Id && role.Name.Equals(wish.Name?.Trim(), StringComparison.OrdinalIgnoreCase));
        player.Send(role is null ? new GCFindFriend { Result = 0 } : new() { Result = yes, FriendInfo = Record(player, role.Id) });
    }

    /// <summary>Strangers who are there and would accept, those of about his level first.</summary>
    [On]
    void Recommend(Player player, CGRecomFriends wish)
    {
        // The query runs only when the loop below takes from it. For a player of level 50, one of
        // 48 comes before one of 55, as 2 is less than 5.
        var strangers = World.On(player.Realm)
            .Where(other => other != player && !AreFriends(player, other.Id) && !other.Kept<Contacts>().RefusesFriends)
            .Where(other => !Blocks(player, other.Id) && !Blocks(other, player.Id))
            .OrderBy(other => Math.Abs(other.Level - player.Level));
        var result = new GCRecomFriendsResult();
        foreach (var other in strangers.Take(recommended)) result.AddFriendInfos(Record(player, other.Id));
        player.Send(result);
    }

    [On]
    void Resent(Player killer, Killed deed)
    {
        // Neither a contest nor a duel of friends makes enemies.
        if (deed.Victim is not Player victim || victim == killer || killer.Place is { IsCopy: true }) return;
        if (AreFriends(victim, killer.Id)) return;
        var enemies = victim.Kept<Contacts>().Enemies;
        // Only a new enemy needs room. At 100 entries the one with the fewest kills leaves first,
        // so the list doesn't outgrow its limit.
        if (!enemies.ContainsKey(killer.Id) && enemies.Count >= MostListed)
        {
            long leastHated = enemies.MinBy(enemy => enemy.Value).Key;
            enemies.Remove(leastHated);
            PushEnemies(victim, Change.Remove, [leastHated]);
        }
        // A first kill gives 0 + 1, a third 2 + 1. The push says Add for a known enemy too, and
        // carries the new count as Hatred.
        enemies[killer.Id] = enemies.GetValueOrDefault(killer.Id) + 1;
        PushEnemies(victim, Change.Add, [killer.Id]);
    }

    /// <summary>Puts him on the player's list: as close as the player is on his, or as he was before.</summary>
    void Befriend(Player player, Player friend)
    {
        var (mine, his) = (player.Kept<Contacts>(), friend.Kept<Contacts>());
        // A friend may be neither blocked nor an enemy, so both entries go, each with its own
        // push.
        if (mine.Blocked.Remove(friend.Id)) PushBlocked(player, Change.Remove, [friend.Id]);
        if (mine.Enemies.Remove(friend.Id)) PushEnemies(player, Change.Remove, [friend.Id]);
        // The other's present value wins over the remembered one. If both parted at 120, and the
        // first to return has risen to 130 since, the second starts at 130, not 120.
        bool isAnswer = his.Friends.TryGetValue(player.Id, out int closeness);
        mine.Friends[friend.Id] = isAnswer ? closeness : mine.FormerFriends.GetValueOrDefault(friend.Id);
        PushFriends(player, Change.Add, [friend.Id]);
    }

    void Propose(Player player, Player other)
    {
        PutOnTop(other, player);        // there he can be added, too
        // Asked quietly, because Add has already put the other on the player's list and answered
        // him; a wait should only withhold the tip, not refuse the request.
        if (Get<Knocks>().Reaches(player, other, quietly: true)) other.Tip(Texts.Friend_Other_Addition, player.Name);
    }

    void Part(Player player, long friend)
    {
        Remove(player, friend);
        // A deleted character can't be found, and then only the player's own side is cleared.
        if (Known(player, friend) is { } other) Remove(other, player.Id);
    }

    void Remove(Player player, long friend)
    {
        var contacts = player.Kept<Contacts>();
        // The closeness is stored only if he was on the list, so parting from a one-sided friend
        // doesn't replace a remembered value with 0. The push goes out either way.
        if (contacts.Friends.Remove(friend, out int closeness)) contacts.FormerFriends[friend] = closeness;
        PushFriends(player, Change.Remove, [friend]);
    }

    void PutOnTop(Player player, Player partner)
    {
        // Keeps a blocked partner from returning to the list from which Block has taken him.
        if (Blocks(player, partner.Id)) return;
        var recent = player.Kept<Contacts>().Recent;
        // Removing him first keeps him from being listed twice. The list can then exceed its limit
        // by one at most: a 21st partner pushes out the one at index 20.
        recent.Remove(partner.Id);
        recent.Insert(0, partner.Id);
        if (recent.Count > mostRecent) recent.RemoveAt(mostRecent);
        PushRecent(player, partner, onTop);
    }

    Player? Known(Player player, long id) => Server.Players.Character(player.Realm, id);

    /// <summary>His contacts, without the characters that have been deleted, and without a grudge against friends.</summary>
    Contacts Pruned(Player player)
    {
        var contacts = player.Kept<Contacts>();
        // The ids are copied first, because the loop removes from the very collections they come
        // from. An id found in several lists comes up again, and removing it twice does nothing.
        long[] all = [.. contacts.Friends.Keys, .. contacts.Enemies.Keys, .. contacts.Blocked, .. contacts.Recent];
        foreach (long gone in all.Where(id => Known(player, id) is null))
        {
            contacts.Friends.Remove(gone);
            contacts.Enemies.Remove(gone);
            contacts.Blocked.Remove(gone);
            contacts.Recent.Remove(gone);
        }
        // Friends made while an old grudge was still listed lose it here; this changes only
        // Enemies, so the keys of Friends can be walked meanwhile.
        foreach (long friend in contacts.Friends.Keys) contacts.Enemies.Remove(friend);
        return contacts;
    }
}
