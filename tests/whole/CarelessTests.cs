namespace Tests.Whole;

/// <summary>The short forms; bench/ has the long ones.</summary>
public sealed class CarelessTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_careless_player_breaks_nothing_and_always_finds_back(int seed)
    {
        var faults = CarelessPlayer.Play(seed, moves: 500, setbacks: 0);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void The_game_outlives_a_careless_server() => CarelessServer.Play(seed: 1, rounds: 4);
}
