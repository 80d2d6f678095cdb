using Server;

namespace Tests.ClientRoom.Features.WarGroups;

/// <summary>Puts a test's player into a war group.</summary>
public static class WarGroupHelp
{
    public const string GroupName = "Night Lamps";

    /// <summary>A group with so many other members, who are away. When he isn't to lead it, the first of them does.</summary>
    /// <returns>The group's id.</returns>
    public static long JoinWarGroup(this TestGame game, int seat = WarGroup.LeaderSeat, int others = 3, string name = GroupName)
    {
        long id = game.OnServer(me =>
        {
            var groups = game.Groups();
            List<Player> people =
                [.. Enumerable.Range(1, others)
                    .Select(number => game.Stranger($"Shen {(char)('A' + number % 26)}{number}", 20 + number % 40))];
            people.Insert(seat == WarGroup.LeaderSeat ? 0 : others, me);
            var group = groups.Found(people[0], name, "One lamp, one road.");
            foreach (var person in people.Skip(1)) groups.Admit(group, person);
            group.Member(me.Id)!.Seat = seat;
            groups.ShowTitle(me);
            return group.Id;
        });
        game.Until(() => WarGroupManager.Instance.uid == id && EntityManager.User!.warGroupPos == seat);
        return id;
    }

    /// <param name="group">Its row.</param>
    public static void JoinResidents(this TestGame game, int group)
    {
        game.OnServer(me => game.Groups().Admit(game.Server.Features.Get<ResidentGroups>().OfRow(me.Realm, group)!, me));
        game.Until(() => WarGroupManager.Instance.uid != 0);
    }

    /// <summary>As the main screen's button does.</summary>
    public static WarGroupPanel OpenWarGroup(this TestGame game)
    {
        WarGroupFinder.Instance.ShowWarGroupUI();
        return game.Shown<WarGroupPanel>(EnumUIType.WarGroupPanel);
    }

    public static global::Server.WarGroups Groups(this TestGame game) => game.Server.Features.Get<global::Server.WarGroups>();

    /// <summary>Within a call of the server.</summary>
    public static Player Stranger(this TestGame game, string name, int level = 30)
    {
        int[] careers = [101, 102, 203, 205];
        var person = game.Server.Players.Create(game.Me.Realm, name, careers[level % careers.Length], resident: true);
        person.Role.Level = level;
        return person;
    }
}
