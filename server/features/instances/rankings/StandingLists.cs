/*
 * Gives Rankings its lists of level, power, pet and war group at start; the first three score one
 * player at a time, while the war group list builds and sorts whole rows for a realm.
 */
namespace Server;

/// <summary>The rankings of what characters are, not of what they have won: level, power, pet and war group.</summary>
sealed class StandingLists : Feature
{
    const int levels = 1, power = 2, pets = 3, warGroups = 10;

    Rankings Rankings => Get<Rankings>();

    protected internal override void Start()
    {
        Rankings.Add(levels, player => player.Level + player.Sheet[Stat.PeakLevel]);
        Rankings.Add(power, player => player.Sheet[Stat.Fighting]);
        Rankings.Add(pets, PetPower, (row, player, score) => (row.PetId, row.PetBattleNum) = (player.Kept<KeptPet>().Form, (int)score));
        Rankings.Add(warGroups, realm => Get<WarGroups>().All(realm).Select(group => Row(realm, group)).OfType<RankInfo>()
            .OrderByDescending(row => row.WarGroupBattleNum));
    }

    /// <summary>
    /// Form 0 stands for having no pet and scores 0, so the row callback above it may read the same
    /// KeptPet.
    /// </summary>
    long PetPower(Player player) => player.Kept<KeptPet>() is { Form: not 0 } pet ? Get<PetSheets>().Of(pet).Score : 0;

    RankInfo? Row(Realm realm, WarGroup group)
    {
        // Null marks a group that cannot be shown; OfType in Start drops it before sorting.
        if (group.Members.Count == 0 || Server.Players.Character(realm, group.LeaderId()) is not { } leader) return null;
        var row = Rankings.Row(leader);
        row.WarGroupLevel = Get<WarGroups>().LevelOf(group);
        row.WarGroupBattleNum = (int)group.Members.Sum(member => Server.Players.Character(realm, member.Id)?.Sheet[Stat.Fighting] ?? 0);
        return row;
    }
}
