namespace Tests.Screens;

/// <summary>One thing that a player can see, and how it comes to be seen.</summary>
/// <param name="Name">Of its pictures, too.</param>
/// <param name="Open">Brings it up, however the game does that.</param>
public sealed record Sample(string Name, Action<TestGame> Open)
{
    /// <summary>A screen with the parameters that the game opens it with.</summary>
    public Sample(EnumUIType screen, params object?[] parameters) : this(screen, _ => parameters) { }

    /// <summary>A screen whose parameters come from the running game.</summary>
    public Sample(EnumUIType screen, Func<TestGame, object?[]> parameters)
        : this($"{screen}", game => UIControlCenter.UIManager.OpenMutexUI(screen, parameters(game))) => Screen = screen;

    /// <summary>A screen that the game opens in a way of its own, or that is open already.</summary>
    public static Sample Of(EnumUIType screen, Action<TestGame> open) => new($"{screen}", open) { Screen = screen };

    /// <summary>None for boxes and menus.</summary>
    public EnumUIType? Screen { get; init; }

    /// <summary>What is clicked after it has opened, one after the other, by path or name.</summary>
    public string[] Clicks { get; init; } = [];

    /// <summary>Only this child is checked: something that unfolds over its neighbours.</summary>
    public string? Only { get; init; }

    /// <summary>The other tabs of its window are left to their own samples.</summary>
    public bool KeepsToPage { get; init; }

    /// <summary>Faults with one of these texts in them are meant to be.</summary>
    public string[] Allows { get; init; } = [];

    /// <summary>The same screen after some clicks.</summary>
    public Sample After(params string[] clicks) =>
        this with { Name = $"{Name}-{clicks[^1].Replace('/', '-')}", Clicks = [.. Clicks, .. clicks] };
}
