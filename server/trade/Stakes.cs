namespace Server;

/// <summary>
/// A player has back what he had put into something of this feature's that was never decided. Goods have come by mail already.
/// </summary>
public sealed record StakeReturned(Feature By) : Deed;

/// <summary>
/// Notes what players have put into something that only this server's memory knows: a fight, a guard, goods on the ground. Note it in
/// the call that takes it, and settle it in the one that books the result. Who comes back after the server's end gets back what is open.
/// </summary>
public sealed class Stakes : Feature
{
    /// <param name="By">The feature's name.</param>
    /// <param name="On">What it was put on, where a feature plays several things at once.</param>
    /// <param name="Server">The one that knew of it.</param>
    sealed record Stake(string By, long On, long Server, Good[] Goods);

    sealed class OpenStakes { public List<Stake> All = []; }

    long thisServer;

    /// <param name="goods">None for an attempt, which the feature gives back itself when it hears <see cref="StakeReturned"/>.</param>
    public void Note(Player player, Feature by, Goods? goods = null, long on = 0)
    {
        if (!player.IsResident) Open(player).Add(new(NameOf(by), on, thisServer, [.. goods ?? Goods.None]));
    }

    public void Settle(Player player, Feature by, long on = 0) => Open(player).RemoveAll(stake => (stake.By, stake.On) == (NameOf(by), on));

    /// <summary>Gives back what is still open of these, also to a player who is away.</summary>
    public void Return(Player player, Feature by, params long[] on) =>
        Return(player, stake => stake.By == NameOf(by) && on.Contains(stake.On));

    protected internal override void Start() => thisServer = Store.NextId();

    static string NameOf(Feature feature) => feature.GetType().Name;

    static List<Stake> Open(Player player) => player.Kept<OpenStakes>().All;

    /// <summary>Once he can read what he is told of it.</summary>
    [Tells(Arrival.Bag)] void Return(Player player) => Return(player, stake => stake.Server != thisServer);

    void Return(Player to, Predicate<Stake> which)
    {
        if (Open(to).FindAll(which) is not [_, ..] returned) return;
        Open(to).RemoveAll(which);
        var player = Server.Players.Character(to.Realm, to.Id) ?? to;       // he may have logged in again since
        Get<Mail>().SendUnfetched(player, [.. returned.SelectMany(stake => stake.Goods)]);
        foreach (var by in returned.Select(stake => Server.Features.All.Find(feature => NameOf(feature) == stake.By)).OfType<Feature>())
            player.Did(new StakeReturned(by));
    }
}
