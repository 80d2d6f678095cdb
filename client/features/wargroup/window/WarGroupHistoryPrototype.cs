/// <summary>Something that a war group remembers.</summary>
public sealed partial class WarGroupHistoryPrototype : BasePrototype
{
    /// <summary>With places to fill in.</summary>
    [Column("messageId")] public string message { get; private set; } = "";

    /// <summary>Fills in the message; empty when there is none.</summary>
    public static string GetMessage(int id, IReadOnlyList<string>? args) =>
        args is not null && WarGroupHistoryPrototype.Of(id) is { } row
            ? Utilities.FormatFailReturnOrigin(row.message, [.. args]) : "";
}
