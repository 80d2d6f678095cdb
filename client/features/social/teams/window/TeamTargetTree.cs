/// <summary>The targets that suit the player, in groups of which one at most is open.</summary>
public sealed class TeamTargetTree : Component
{
    readonly Dictionary<int, TeamTargetPrototype> lastOfGroup = [];
    List<IGrouping<int, TeamTargetPrototype>> groups = [];
    bool isOpen;

    /// <summary>A group by its first target, or a target.</summary>
    public sealed record Line(TeamTargetPrototype Row, bool IsGroup, bool IsChosen);

    public TeamTargetPrototype? Chosen { get; private set; }

    /// <param name="wanted">Chosen if it is offered; else the first target is.</param>
    public void Show(int? wanted)
    {
        groups = TeamModule.OfferedTargets();
        lastOfGroup.Clear();
        var all = groups.SelectMany(static group => group).ToList();
        Choose(all.Find(row => row.PrototypeId == wanted) ?? all.FirstOrDefault());
    }

    void Choose(TeamTargetPrototype? target)
    {
        (Chosen, isOpen) = (target, true);
        Refresh();
        if (target is null) return;
        lastOfGroup[target.typeId] = target;
        TeamModule.Instance.SendGetNearTeamList(target.PrototypeId);
        MessageController.Instance.SendNotification(NotificationNames.TEAM_TARGET_CHANGE, this, target.PrototypeId);
    }

    void Click(Line line)
    {
        if (line is { IsGroup: true, IsChosen: true })
        {
            isOpen = false;
            Refresh();
        }
        else Choose(line.IsGroup ? lastOfGroup.GetValueOrDefault(line.Row.typeId, line.Row) : line.Row);
    }

    void Refresh() => Node.Get<CellList>()!.Show(groups.SelectMany(LinesOf), Click);

    IEnumerable<Line> LinesOf(IGrouping<int, TeamTargetPrototype> group) => isOpen && group.Key == Chosen?.typeId
        ? [new(group.First(), IsGroup: true, IsChosen: true), .. group.Select(row => new Line(row, IsGroup: false, row == Chosen))]
        : [new(group.First(), IsGroup: true, IsChosen: false)];
}
