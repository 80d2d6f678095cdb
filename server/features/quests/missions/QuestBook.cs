namespace Server;

/// <summary>A quest that a character holds.</summary>
public sealed class HeldQuest
{
    const int underWay = 1, complete = 2;

    public int Id;

    /// <summary>Killed or gathered so far, or the level reached.</summary>
    public int Count;

    public bool IsComplete;

    /// <summary>Its number in a round, and the round's length.</summary>
    public int Stage, Total;

    public TaskInfor Record(QuestRow row) => new()
    {
        TaskID = Id, Type = (int)row.Kind, Status = IsComplete ? complete : underWay, Num = Count, Stage = Stage, Total = Total,
    };
}

/// <summary>A character's quests.</summary>
public sealed class QuestBook
{
    public List<HeldQuest> Held = [];

    /// <summary>Those of rounds are never among them.</summary>
    public HashSet<int> Done = [];

    /// <summary>How many quests of each round he has taken today.</summary>
    public Dictionary<QuestKind, int> Taken = [];

    /// <summary>The same of the day before.</summary>
    public Dictionary<QuestKind, int> TakenBefore = [];

    public HeldQuest? Find(int id) => Held.Find(held => held.Id == id);
}

/// <summary>A player has handed a quest in.</summary>
public sealed record FinishedQuest(QuestRow Quest) : Deed;
