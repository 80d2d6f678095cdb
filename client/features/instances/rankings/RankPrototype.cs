/// <summary>What the rows of a ranking show.</summary>
public enum RankColumns { Level, Power, Pet, WarGroup, Tower, TeamTower, Arena, Custom, Kills, Damage, RedPackets }

/// <summary>A list of the rankings screen; its id is the type that the server is asked for.</summary>
public sealed partial class RankPrototype : BasePrototype
{
    public int Id => PrototypeId;
    [Text] public int GroupNameId { get; private set; }
    [Column("typeNameId"), Text] public int CellNameId { get; private set; }
    public int GroupId { get; private set; }

    /// <summary>The operational activity that must run for it to be offered; 0 for none.</summary>
    public int ActivitiesId { get; private set; }

    [Column("paramType")] public RankColumns ShowTitle { get; private set; }

    /// <summary>The title and the body of its help.</summary>
    public int[]? TipsIds { get; private set; }

    int[]? titleIds;

    public string GroupName => GetString(GroupNameId);

    public string CellName => GetString(CellNameId);

    /// <summary>The headings of <see cref="RankColumns.Custom"/>.</summary>
    public string[]? Titles => titleIds is null ? null : Array.ConvertAll(titleIds, id => GetString(id));

    protected override void OnLoadData(XmlRow element)
    {
        titleIds = Ids("title");
        TipsIds = Ids("tips");
        if (ShowTitle == RankColumns.Custom && titleIds is not [_, _, _]) throw new FormatException("paramType 7 takes three titles.");

        int[]? Ids(string column) =>
            element.Text(column) is { Length: > 0 } ids ? Array.ConvertAll(ids.Split(','), int.Parse) : null;
    }
}
