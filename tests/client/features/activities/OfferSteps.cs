/*
 * Gives the tests short steps for the offers' window: open an offer, read its rows, claim, pay and
 * let days pass. Reading and clicking go through the open window, while purses and other residents
 * are reached on the server's side. Most steps that change something let a little game time pass
 * at the end, so the next one finds the page up to date.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.Activities;

/// <summary>What a player does in the offers' window.</summary>
public static class OfferSteps
{
    /// <summary>
    /// Looked up at each use, so a window opened anew is found. It must be open, or the steps that
    /// read rows fail.
    /// </summary>
    static Node Window => UIControlCenter.UIManager.GetUI<PreferenceUI>(EnumUIType.Panel_PreferenceUI)!.Node;

    public static void OpenOffer(this TestGame game, int id) => game.OpenOffer<CustomUIBase>(id);

    /// <summary>
    /// Hidden rows are left out, so a row number in the other steps counts the visible ones.
    /// </summary>
    public static List<Node> OfferRows(this TestGame _) =>
        [.. Window.GetAllBelow<ClaimRow>().Select(row => row.Node).Where(row => row.ActiveInTree)];

    /// <summary>A letter for each row: Claimable, Not yet, or Taken.</summary>
    public static string OfferStates(this TestGame game)
    {
        game.Pass(.5);
        // The button is asked first: a row that shows it is C whatever else it shows. A row with
        // neither button nor mark is N.
        return string.Concat(game.OfferRows().Select(row => Has(row, "btnGetReward") ? 'C' : Has(row, "sprFinish") ? 'T' : 'N'));
    }

    public static string OfferText(this TestGame game, int row, string path) =>
        Children.Find(game.OfferRows()[row], path)!.Get<Label>()!.Text;

    /// <summary>
    /// The number holds for the order at the moment of the click; a claimed row may stand elsewhere
    /// afterwards.
    /// </summary>
    public static void ClickOffer(this TestGame game, int row, string button = "btnGetReward")
    {
        game.Click(Children.Find(game.OfferRows()[row], button)!);
        game.Pass(.5);
    }

    public static Node? TopButton(this TestGame _) =>
        Window.GetAllBelow<Button>().Select(button => button.Node).FirstOrDefault(node => node is { Name: "btnBuy", ActiveInTree: true });

    /// <summary>Says yes to so many questions: the activity's, the till's.</summary>
    public static void Agree(this TestGame game, int questions)
    {
        // The number must match: with too many the wait for a box runs out, with too few a
        // question stays open and the order waits.
        for (int i = 0; i < questions; i++)
        {
            game.Until(() => game.Box is not null);
            game.Answer(ok: true);
        }
    }

    public static void Recharge(this TestGame game, int product) => game.Pay(() => ShopModule.SendCreateOrder(product), questions: 1);

    public static void Pay(this TestGame game, Action order, int questions)
    {
        // Taken before the order, since the wait below ends when the purse holds more than this.
        long before = game.Owned(EnumAttributeType.YuanBao);
        order();
        game.Agree(questions);
        game.Until(() => game.Owned(EnumAttributeType.YuanBao) > before);
        game.Pass(.5);
    }

    public static long Owned(this TestGame game, EnumAttributeType currency) => game.Me.Kept<Purse>()[currency];

    public static void SkipDays(this TestGame game, int days)
    {
        // The skip moves the clock at once; the seconds after it give server and client time to
        // act on the new day.
        game.Skip(TimeSpan.FromDays(days));
        game.Pass(3);
    }

    /// <summary>Every resident is given the goods, and makes the request.</summary>
    public static void AllOthersAsk(this TestGame game, PacketDistributed request, Goods given) => game.OnServer(me =>
    {
        // Takes in the residents of the player's own realm, and runs on the server because it
        // changes their state.
        foreach (var other in me.Server.World.On(me.Realm).Where(other => other.IsResident))
        {
            // The goods come first, so that a request which costs them can be paid.
            other.Trade(get: given);
            other.Ask(request);
        }
    });

    /// <summary>
    /// Asks for the child's own switch, not whether it is visible in the tree. The child must exist
    /// in the row.
    /// </summary>
    static bool Has(Node row, string child) => Children.Find(row, child)!.Active;
}
