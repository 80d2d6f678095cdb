/*
 * Turns a character's contacts into messages for his client, each list with its own message but
 * with entries built alike by Record. Tell sends the whole lists on arrival, and later changes go
 * out as single entries marked with a Change. Announce works the other way round: when a player
 * comes, goes or changes, it searches the contacts of the others on his realm and updates those
 * who list him. It sets the Presence that Record reads.
 */
namespace Server;

/// <summary>What clients are told of their lists.</summary>
public sealed partial class Friends
{
    const int onTop = 1, offTheList = 2;

    /// <summary>
    /// The numbers are sent to clients, so the order matters: Replace is 1, Add 2, Remove 3 and
    /// Update 4.
    /// </summary>
    enum Change { Replace = 1, Add, Remove, Update }

    sealed class Presence
    {
        public bool IsThere;
    }

    [Tells(Arrival.Friends)]
    public void Tell(Player player)
    {
        if (player.IsResident) return;
        // Pruning comes before the first push because it clears all the lists, also the recent
        // partners that PushRecent reads for itself.
        var contacts = Pruned(player);
        PushFriends(player, Change.Replace, contacts.Friends.Keys);
        PushBlocked(player, Change.Replace, contacts.Blocked);
        PushEnemies(player, Change.Replace, contacts.Enemies.Keys);
        PushRecent(player);
        PushConfig(player);
    }

    /// <summary>Raises how close two friends are, for each who has the other on his list.</summary>
    public void BringCloser(Player one, Player other, int by)
    {
        foreach (var (player, friend) in ((Player, Player)[])[(one, other), (other, one)])
        {
            var friends = player.Kept<Contacts>().Friends;
            // A friendship may be one-sided; then only the one who lists the other gets closer.
            if (!friends.ContainsKey(friend.Id)) continue;
            friends[friend.Id] += by;
            PushFriends(player, Change.Update, [friend.Id]);
        }
    }

    [On]
    void List(Player player, GCFriendList wish) => PushFriends(player, Change.Replace, Pruned(player).Friends.Keys);

    [On]
    void Come(Player player, LoggedIn deed) => Announce(player, isThere: true);

    [On]
    void Go(Player player, LoggedOut deed) => Announce(player, isThere: false);

    [On] void Rise(Player player, Levelled deed) => Announce(player);
    [On] void Rename(Player player, Renamed deed) => Announce(player);
    [On] void ShowBadge(Player player, RoseInIdentity deed) => Announce(player);

    /// <summary>
    /// Passes on the presence as it stands, so lists are refreshed but nobody is told that he came
    /// or went.
    /// </summary>
    void Announce(Player player) => Announce(player, player.Note<Presence>().IsThere);

    void Announce(Player player, bool isThere)
    {
        // Has to be compared before the flag is overwritten. The flag in turn must be set before
        // the pushes, since Record takes Online and BattleNum from it.
        bool comesOrGoes = player.Note<Presence>().IsThere != isThere;
        player.Note<Presence>().IsThere = isThere;
        foreach (var other in World.On(player.Realm).Where(other => other.Session is not null))
        {
            var contacts = other.Kept<Contacts>();
            bool isFriend = contacts.Friends.ContainsKey(player.Id), isRecent = contacts.Recent.Contains(player.Id);
            if (isFriend) PushFriends(other, Change.Update, [player.Id]);
            if (isRecent) PushRecent(other);
            // Those who merely block him or count him as an enemy get no such notice, only the
            // updated entry below.
            if (comesOrGoes && (isFriend || isRecent))
                other.Send(new GCFriendOnlineStatus { PlayerID = player.Id, Online = isThere ? yes : 0 });
            if (contacts.Blocked.Contains(player.Id)) PushBlocked(other, Change.Update, [player.Id]);
            if (contacts.Enemies.ContainsKey(player.Id)) PushEnemies(other, Change.Update, [player.Id]);
        }
    }

    void PushFriends(Player player, Change change, IEnumerable<long> ids)
    {
        var push = new GCPushFriends { Operate = (int)change };
        foreach (long id in ids) push.AddFriendInfos(Record(player, id));
        player.Send(push);
    }

    void PushBlocked(Player player, Change change, IEnumerable<long> ids)
    {
        var push = new GCUpdateBlack { Operate = (int)change };
        foreach (long id in ids) push.AddFriendInfos(Record(player, id));
        player.Send(push);
    }

    void PushEnemies(Player player, Change change, IEnumerable<long> ids)
    {
        var push = new GCUpdateEnemy { Operate = (int)change };
        foreach (long id in ids) push.AddFriendInfos(Record(player, id));
        player.Send(push);
    }

    void PushRecent(Player player)
    {
        var push = new GCLoginPushLastChat();
        foreach (long id in player.Kept<Contacts>().Recent) push.AddFriendInfos(Record(player, id));
        player.Send(push);
    }

    /// <summary>
    /// Changes a single entry, where the other overload sends the whole list; operate is onTop or
    /// offTheList, not a Change.
    /// </summary>
    void PushRecent(Player player, Player partner, int operate) =>
        player.Send(new GCUpdateLastChat { Operate = operate, FriendInfo = Record(player, partner.Id) });

    static void PushConfig(Player player) => player.Send(new GCFriendConfig { Flag = player.Kept<Contacts>().RefusesFriends ? yes : 0 });

    /// <summary>Somebody as he stands in the viewer's lists.</summary>
    FriendInfo Record(Player viewer, long id)
    {
        // Whoever can't be found still gets an entry with his id, so that a removal can name him.
        if (Known(viewer, id) is not { } other) return new() { PlayerID = id };
        var contacts = viewer.Kept<Contacts>();
        // Fighting strength is shown only of those who are there; for the others it is 0.
        bool isThere = other.Note<Presence>().IsThere;
        return new()
        {
            PlayerID = id, Name = other.Name, Level = other.Level, Profession = other.Role.Profession, Sex = other.Role.Sex,
            Online = isThere ? yes : 0, Identity = other.Kept<Identity>().Camp, BattleNum = isThere ? (int)other.Sheet[Stat.Fighting] : 0,
            Friendly = contacts.Friends.GetValueOrDefault(id), Hatred = contacts.Enemies.GetValueOrDefault(id),
        };
    }
}
