/// <summary>A stone as it stands now: on the server's rows when it is active, else on its first.</summary>
public sealed record EmblemStone(EmblemStoneData Socket, bool IsActive, StoneStagePrototype Stage, StoneStrengthenPrototype Strength)
{
    public int Index => Socket.Index;

    /// <summary>For its next stage, or for activating it.</summary>
    public List<int> StageCost => IsActive ? Stage.Cost : Stage.Unlock;

    public bool HasStageForStrength => Stage.Level >= Strength.NeedStageLevel;

    /// <summary>The stones of an emblem's row, without those whose rows the tables lack.</summary>
    public static IEnumerable<EmblemStone> Of(EmblemPrototype? row, EmblemInfo? record)
    {
        foreach (var socket in row?.Stones ?? [])
        {
            var active = record?.stoneInfosList.FirstOrDefault(stone => stone.Pos == socket.Index);
            if (StoneStagePrototype.Of(active?.StageId ?? socket.UpdateId) is { } stage
                && StoneStrengthenPrototype.Of(active?.StrengthId ?? socket.StrengthId) is { } strength)
                yield return new(socket, active is not null, stage, strength);
        }
    }

    /// <summary>The prior item of a cost.</summary>
    public static ItemPrototype? ItemOf(List<int> cost) => ItemPrototype.Of(cost.ElementAtOrDefault(1));
}
