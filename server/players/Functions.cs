namespace Server;

/// <summary>Knows which of the game's functions a character has reached by its level or its quests.</summary>
public sealed class Functions : Feature
{
    const int byQuest = 1, byLevel = 2;

    [Table("SysOpenLimit")]
    sealed record FunctionRow(int LimitType, int LimitParam);

    public bool IsOpen(Player player, int function) => Tables.Find<FunctionRow>(function) switch
    {
        null => false,
        { LimitType: byQuest } row => player.Kept<QuestBook>().Done.Contains(row.LimitParam),
        { LimitType: byLevel } row => player.Level >= row.LimitParam,
        _ => true,
    };

    public void RequireOpen(Player player, int function)
    {
        if (IsOpen(player, function)) return;
        var row = Tables.Get<FunctionRow>(function);
        Require(row.LimitType != byLevel, Texts.LevelTooLow, row.LimitParam);
        throw new Refusal(Texts.RoundNotYet);
    }
}
