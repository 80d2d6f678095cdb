/// <summary>How far a player is with a reward, in the order in which lists put them.</summary>
public enum ClaimState { Claimable, NotYet, Claimed }

/// <summary>What a <see cref="ClaimRow"/> shows.</summary>
/// <param name="Take">The click on its button.</param>
public sealed record Claim(string Title, IReadOnlyList<GameReward> Rewards, ClaimState State, Action Take)
{
    /// <summary>A quiet line below the title.</summary>
    public string Note { get; init; } = "";

    /// <summary>A bar below the title; a note stands on it.</summary>
    public (long Value, long Most)? Progress { get; init; }

    /// <summary>With it, a row that isn't reached has a button that leads to where it is earned.</summary>
    public Action? Go { get; init; }

    /// <summary>Other words for the button, or for the label of a row that isn't reached.</summary>
    public string? Caption { get; init; }

    /// <summary>Other words for a row that is claimed.</summary>
    public string? ClaimedCaption { get; init; }

    /// <summary>The button of a row that isn't reached is grey, and leads nowhere.</summary>
    public bool IsGreyed { get; init; }

    public static ClaimState StateOf(bool claimed, bool reached) =>
        claimed ? ClaimState.Claimed : reached ? ClaimState.Claimable : ClaimState.NotYet;
}
