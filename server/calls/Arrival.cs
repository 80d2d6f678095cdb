namespace Server;

/// <summary>What a client is told when its player arrives or comes back, in the order that clients rely on.</summary>
public enum Arrival
{
    WorldLevel,
    Skills,
    Revivals,
    Methods,
    QuickPotions,

    /// <summary>What follows waits until the first scene has loaded, because the client needs its player for it.</summary>
    SceneLoaded,

    Bag,
    Cooldowns,
    Buffs,
    AutoBattle,
    Equipment,
    Gems,
    GodWeapons,
    Emblems,
    Character,
    Looks,
    Pets,
    Friends,
    Mail,
    Team,
    WarGroup,
    Quests,
    Instances,
    Shop,
    Activities,
    Welfare,
    Guides,
    Chat,
}
