namespace Server;

/// <summary>Gives a seasoned character the friends of his earlier days: residents who are about, and some who are away.</summary>
sealed class OldFriends : Feature
{
    /// <summary>One whom no resident's row names is away on a long journey.</summary>
    [Table("OldFriend")]
    sealed record OldFriendRow(string Chinese, string English, int Career, int Level, int Friendship);

    sealed class Past
    {
        public bool AwaitsFriends;
    }

    [On]
    static void Remember(Player player, Seasoned deed) => player.Kept<Past>().AwaitsFriends = !player.IsResident;

    /// <summary>Not earlier: the residents come with the realm's first player.</summary>
    [On]
    void Reunite(Player player, Entered deed)
    {
        if (player.IsResident || !Server.Settings.Residents || !player.Kept<Past>().AwaitsFriends) return;
        player.Kept<Past>().AwaitsFriends = false;
        foreach (var row in Tables.All<OldFriendRow>())
        {
            string name = Words.Say(row.Chinese, row.English);
            var role = Server.Players.RolesOn(player.Realm)
                .FirstOrDefault(role => role.Name == row.Chinese || role.Name.Equals(row.English, StringComparison.OrdinalIgnoreCase));
            if (role is null && row.Career != 0)
                role = Server.Players.Create(player.Realm, name, row.Career, row.Level, resident: true).Role;
            if (role is not { Account: 0 }) continue;       // a player has taken the name
            player.Kept<Contacts>().Friends[role.Id] = Store.Get<Contacts>(role.Id).Friends[player.Id] = row.Friendship;
        }
        Get<Friends>().Tell(player);
    }
}
