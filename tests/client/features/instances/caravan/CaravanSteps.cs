namespace Tests.ClientRoom.Features.Instances;

/// <summary>What a player does on a caravan run, step by step.</summary>
static class CaravanSteps
{
    public const int City = 1001, Oasis = 1002, Trader = 19001, Grapes = 2, Tea = 3;

    public static RunBusinessManager Run => RunBusinessManager.Instance;

    extension(TestGame game)
    {
        public void Become(EnumIdentityType identity)
        {
            IdentityModule.SendSelectIdentity((int)identity);
            game.Shown<IdentityPanel>(EnumUIType.IdentityPanel).Close();
            game.Pass(1);
            UIControlCenter.UIManager.CloseUI(EnumUIType.FightPowerChangeUI);
            UIControlCenter.UIManager.GetUI<NewAchievementUI>(EnumUIType.NewAchievementUI)?.Close();
            if (identity == EnumIdentityType.BusinessMan) return;       // the trader sees to his mode
            PlayerModule.SendChangeAttackState((int)identity);
            game.Until(() => IdentityManager.IsPkMode((int)identity));
        }

        public RunBusinessUI VisitTrader()
        {
            game.GoTo(City, 76, 104);
            game.TalkTo(Trader);
            game.Say(0);
            return game.Shown<RunBusinessUI>(EnumUIType.Panel_RunBusinessUI);
        }

        /// <summary>Ten grapes and five of tea, worth 2700 before the road.</summary>
        public void LoadCart(bool together)
        {
            game.BuyGoods();
            game.Answer(ok: together);
        }

        /// <summary>Up to the question whether he wants company.</summary>
        public void BuyGoods()
        {
            var shop = game.VisitTrader();
            RunBusinessCommodityManager.Instance.BuyCommodity(Grapes, 10);
            RunBusinessCommodityManager.Instance.BuyCommodity(Tea, 5);
            game.Click(shop, "Content/btnOK");
            game.Click(game.Shown<RunBusinessConfirmUI>(EnumUIType.Panel_RunBusinessConfirmUI), "btnOK");
            game.Until(() => game.Box is not null);
        }

        /// <summary>Lets the game run, for at most so many seconds.</summary>
        public void Await(Func<bool> done, int seconds = 120) => game.PlayUntil(done, seconds);

        public T AwaitScreen<T>(EnumUIType type) where T : BaseUI
        {
            game.Await(() => UIControlCenter.UIManager.GetUI<T>(type) is not null);
            return game.Shown<T>(type);
        }

        /// <summary>Waits for a resident's car, and strikes it until he has some loot.</summary>
        public void Rob()
        {
            game.Become(EnumIdentityType.Robber);
            game.GoTo(Oasis, 128, 96);
            game.Await(() => EntityManager.Instance.GetEntityForType(EnumBID.Car) is [_]);
            long id = EntityManager.Instance.GetEntityForType(EnumBID.Car)[0].entityId;
            game.Await(() =>
            {
                TargetManager.Instance.SelectTarget(id);
                EntityManager.User!.CastSkill(0);
                return Run.GetCommodityCarData() is { Space: > 0 };
            }, seconds: 60);
        }
    }
}
