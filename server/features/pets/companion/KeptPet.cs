namespace Server;

/// <summary>As on the wire.</summary>
public enum PetState { Rest, Fight, Dead }

/// <summary>A character's pet, as it is saved.</summary>
public sealed class KeptPet
{
    public const int NormalGrid = -1, BornGrid = 0, FirstPassiveGrid = 6;

    /// <summary>0 until he has a pet.</summary>
    public int Form;

    public string Name = "";
    public int Level = 1, Stage = 1;
    public long Exp;
    public PetState State;
    public long RisesAt;
    public List<int> Forms = [];

    /// <summary>What it has from books, by grid.</summary>
    public Dictionary<int, int> Skills = [];

    /// <summary>What training has added to each talent.</summary>
    public Dictionary<Stat, long> Trained = [];

    /// <summary>The changes of the last training, until they are saved.</summary>
    public Dictionary<Stat, long>? Proposal;
}
