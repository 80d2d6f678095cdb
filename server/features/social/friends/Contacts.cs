namespace Server;

/// <summary>The people whom a character knows.</summary>
public sealed class Contacts
{
    /// <summary>Those whom he calls so, with how close they are.</summary>
    public Dictionary<long, int> Friends = [];

    /// <summary>How close those were who no longer are friends. Who befriends them again goes on from there.</summary>
    public Dictionary<long, int> FormerFriends = [];

    /// <summary>With how often each has killed him.</summary>
    public Dictionary<long, int> Enemies = [];

    public List<long> Blocked = [];

    /// <summary>Whom he has talked to in private, the latest first.</summary>
    public List<long> Recent = [];

    public bool RefusesFriends;
}
