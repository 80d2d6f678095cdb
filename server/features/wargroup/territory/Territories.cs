namespace Server;

/// <summary>A member has come into his group's territory, where nobody was.</summary>
sealed record OpenedTerritory(Place Place, WarGroup Group) : Deed;

/// <summary>What the territory has given a character today. It begins anew with every visit, so his share is counted here.</summary>
sealed class TerritoryDay
{
    public int Warmings, Answers, Kills;
    public bool Drank;
}

/// <summary>Lets the members of a war group into its territory, which they have to themselves, and out again.</summary>
sealed class Territories : Feature
{
    const int scene = 15100, openSeconds = 4 * 60 * 60;

    /// <summary>Then fire, quiz and robbers are over, and who comes later finds another such evening instead of an empty place.</summary>
    public const int EveningSeconds = 20 * 60;

    /// <summary>The territory that he stands in; none anywhere else.</summary>
    public Place? Of(Player player) => Instances.Of(player.Place, this) is null ? null : player.Place;

    public TerritoryDay DayOf(Player player) => Store.Get<TerritoryDay>(player.Id);

    [On]
    void Renew(Player player, DayTurned deed)
    {
        var day = DayOf(player);
        day.Warmings = day.Answers = day.Kills = 0;
        day.Drank = false;
    }

    [On]
    void Enter(Player player, CGEnterManorMsg wish)
    {
        Require(!player.IsLoading, Refusal.Silent);
        Call.IfRefused(new GCEnterScene { Flag = 0, SceneId = scene });
        var group = Get<WarGroups>().Own(player);
        Require(Of(player) is null, Texts.AlreadyThere);
        Require(player.IsAlive, Texts.RiseFirst);
        var place = Places.All.FirstOrDefault(open => open.Realm == player.Realm && Instances.Of(open, this) is { } evening
            && evening.Id == group.Number && Clock.Now < evening.Began + EveningSeconds * 1000);
        bool opens = place is null;
        place ??= Get<Instances>().Open(this, group.Number, player.Realm, scene, openSeconds);
        player.Send(new GCEnterManorResult { Result = 1 });
        player.Enter(place);
        if (opens) player.Did(new OpenedTerritory(place, group));
    }

    [On]
    void Exit(Player player, CGExitManorMsg wish)
    {
        Require(Of(player) is not null, Refusal.Silent);
        player.Send(new GCExitManorResult { Result = 1 });
        player.GoBack();
    }

    [On]
    void Expel(Player player, LeftWarGroup deed)
    {
        if (Of(player) is not null) player.GoBack();
    }
}
