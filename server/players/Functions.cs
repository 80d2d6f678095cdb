namespace Server;

/// <summary>Knows which of the game's functions a character has reached by its level.</summary>
public sealed class Functions : Feature
{
    const int byLevel = 2;

    [Table("SysOpenLimit")]
    sealed record FunctionRow(int Id, int LimitType, int LimitParam);

    public bool IsOpen(Player player, int function) =>
        Tables.Find<FunctionRow>(function) is { } row && (row.LimitType != byLevel || player.Level >= row.LimitParam);

    public void RequireOpen(Player player, int function) => Require(IsOpen(player, function));
}
