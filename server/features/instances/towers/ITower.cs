namespace Server;

/// <summary>A floor of either tower.</summary>
interface IFloor
{
    int Id { get; }

    /// <summary>0 at the top.</summary>
    int NextId { get; }

    int SceneId { get; }

    /// <summary>Rows of Npc, and how many of each.</summary>
    Dictionary<int, int> Foes { get; }
}

/// <summary>What a tower adds to the rules of <see cref="Climbs"/>: its floors, its messages and its pay.</summary>
interface ITower
{
    /// <summary>The floor above, if there is one for this party.</summary>
    IFloor? Above(IFloor floor, IEnumerable<Player> party);

    /// <summary>Notes that he has passed a floor, and says what he gets for it.</summary>
    Goods Pass(Player player, IFloor floor);

    PacketDistributed Result(int result, int floor, int secondsLeft, int reason);

    PacketDistributed Deaths(int count);
}
