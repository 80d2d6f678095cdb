using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Welfare;

namespace Tests.ClientRoom.Features.Activities;

public class StoreTests
{
    const int id = PreferenceModule.MysticalStore, freeRefreshes = 3, refreshPrice = 10, plenty = 50_000;

    static PreferenceLogicMysticalStore Store => PreferenceManager.Instance.GetLogic<PreferenceLogicMysticalStore>(id)!;

    public static PreferenceNodeStyleG Open(TestGame game) => game.OpenOffer<PreferenceNodeStyleG>(id);

    static void SetPurse(TestGame game, Stat currency, long amount) =>
        game.OnServer(me => me.Trade(pay: Goods.Money(currency, me.Sheet[currency]), get: Goods.Money(currency, amount)));

    [Fact]
    public void He_buys_a_ware_once_in_its_own_currency_and_its_cell_turns_grey()
    {
        using var game = TestGame.InWorld(level: 30);
        SetPurse(game, Stat.YuanBao, 0);
        SetPurse(game, Stat.Coin, plenty);
        var page = Open(game);
        var ware = Store.GetAllData().MaxBy(ware => ware.TempletInfo.Id)!;
        Assert.Equal(EnumAttributeType.Coin, ware.TempletInfo.DiscountPrice.Currency);
        const string button = "viewContent/View/Cells/5/btnBuy";
        game.Click(page, button);
        game.Agree();
        game.Until(() => !page.Part(button).Get<Button>()!.Interactive);
        PreferenceModule.SendCGMysterShopBuy(id, ware.TempletInfo.Id);
        game.Pass(.5);
        Assert.Equal(plenty - ware.TempletInfo.DiscountPrice.Amount, game.Me.Sheet[Stat.Coin]);

        game.LeaveAndReturn();
        game.Until(() => PreferenceModule.Instance.CheckIsBuy(ware.TempletInfo.Id));
    }

    [Fact]
    public void Refreshes_are_free_then_cost_jade_and_are_free_again_tomorrow()
    {
        using var game = TestGame.InWorld(level: 30);
        SetPurse(game, Stat.YuanBao, refreshPrice + 1);
        var page = Open(game);
        for (int i = 0; i < freeRefreshes + 2; i++)
        {
            game.Click(page, "btnRefresh");
            game.Pass(.5);
            Assert.Equal(6, Store.GetAllData().Distinct().Count());
        }
        Assert.Equal((1, false, true), (game.Me.Sheet[Stat.YuanBao], Store.HasPending(), page.Part("refreshCost").Active));
        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => Store.GetFreeNum() == freeRefreshes);
    }

    [Fact]
    public void A_double_click_asks_for_new_wares_once()
    {
        using var game = TestGame.InWorld(level: 30);
        game.DoubleClick(Open(game), "btnRefresh");
        game.Pass(.5);
        Assert.Equal(freeRefreshes - 1, Store.GetFreeNum());
    }

    [Fact]
    public void He_unpacks_nothing_of_which_the_player_has_had_his_share()
    {
        using var game = TestGame.InWorld(level: 30);
        SetPurse(game, Stat.YuanBao, plenty);
        SetPurse(game, Stat.LockYuanBao, plenty);
        for (int refresh = 0; refresh < 40; refresh++)
        {
            Assert.DoesNotContain(Store.GetAllData(), ware => ware.IsSoldOut);
            foreach (var ware in Store.GetAllData().Where(ware => ware.TempletInfo.Times > 0)) ware.ExecuteSomething();
            game.Pass(.2);
            Store.ExecuteSomething();
            game.Pass(.2);
        }

        // Nor does the showcase promise him more, after a new login either.
        Assert.Equal([0, 0, 0], Store.GetShowData().Select(ware => ware.GetRemainingNum()));
        game.LeaveAndReturn();
        game.Until(() => PreferenceManager.Instance.ContainLogic(id));
        Assert.Equal([0, 0, 0], Store.GetShowData().Select(ware => ware.GetRemainingNum()));
        game.Skip(TimeSpan.FromDays(7));
        game.Until(() => Store.GetShowData()[0].GetRemainingNum() == 1);
    }

    [Fact]
    public void The_chat_names_the_ware_and_its_discount()
    {
        using var game = TestGame.InWorld(level: 30);
        game.Until(() => PreferenceManager.Instance.ContainLogic(id));
        var line = new ChatMessage(default) { From = -1, Content = "7712,Gu,_ITEM_25108,4" };
        line.AnalyzeContent();
        Assert.Contains("50%", line.Content);
        Assert.Contains(PrototypeManager.Instance.GetPrototype<ItemPrototype>(25108)!.Name, line.Content);
    }
}
