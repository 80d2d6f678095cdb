namespace Server;

/// <summary>What a goal of an apprenticeship counts.</summary>
public enum LessonKind { Level = 1, Kills, Quests }

/// <summary>A character as an apprentice, and later as a master. The progress of a pair is kept with the apprentice.</summary>
public sealed class Apprenticeship
{
    /// <summary>0 for none.</summary>
    public long Master;

    public long Since;
    public Dictionary<LessonKind, int> Counts = [];
    public HashSet<int> Claimed = [], ClaimedByMaster = [];
    public bool HasGraduated;

    public List<long> Pupils = [];

    /// <summary>Those who have graduated by themselves while he was away.</summary>
    public List<long> Untold = [];

    public int Graduates;

    /// <summary>He looks for a partner.</summary>
    public bool IsSignedUp;

    /// <summary>Who has ended one begins no other until then.</summary>
    public long WaitsUntil;
}

/// <summary>The player has put his name on the list of those who look for a partner.</summary>
public sealed record SignedUp : Deed;

/// <summary>The player has a new apprentice.</summary>
public sealed record TookPupil : Deed;
