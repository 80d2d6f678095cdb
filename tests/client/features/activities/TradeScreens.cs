/*
 * Yields two samples that reuse the page openers of StoreTests and ExchangeTests, so both pages
 * open as in those tests.
 */
using Tests.Screens;

namespace Tests.ClientRoom.Features.Activities;

/// <summary>The wandering trader and the item exchange.</summary>
public sealed class TradeScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new("Trader", game => StoreTests.Open(game)) { KeepsToPage = true },
        new("Exchange", game => ExchangeTests.Open(game)) { KeepsToPage = true },
    ];
}
