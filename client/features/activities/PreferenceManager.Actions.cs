/// <summary>What the activities' buttons and reward texts have in common.</summary>
public sealed partial class PreferenceManager
{
    const int jump = 1, recharge = 2, exchange = 3;

    /// <summary>A row's button: 1 leads to a function, 2 pays for a charge row, 3 calls back if the player has the costs.</summary>
    /// <param name="tips">A question to ask first; a single {0} in it is the charge row's price.</param>
    public static void ExecuteDoSomething(int type, string param, Action? callback, string? tips)
    {
        bool isNumber = int.TryParse(param, out int id);
        if (!string.IsNullOrEmpty(tips))
        {
            if (tips.Contains("{0}") && !tips.Contains("{1}")) tips = tips.Replace("{0}", ChargePrototype.Of(id)?.PriceText);
            Question.Ask(tips, () => ExecuteDoSomething(type, param, callback, ""));
            return;
        }
        switch (type)
        {
            case jump when isNumber: ItemHelper.JumpToOrigin(id, 0); break;
            case jump: LogCtrl.Error(" ExcuteSomething Error " + param); break;
            case recharge when isNumber: ShopModule.SendCreateOrder(id); break;
            case recharge: LogCtrl.Error(" ExcuteSomething Error 222 " + param); break;
            case exchange when CostRewardHelper.IsCostEnough(GameReward.ConvertRewards(param), showMessage: true):
                callback?.Invoke();
                break;
        }
    }

    public static List<GameReward>? ConvertRewardForProfession(string? rewards) =>
        EntityManager.User is { } user ? GameReward.ConvertRewards(rewards, user.profession) : null;

    public static List<GameReward>? ConvertRewardForRaceAndProfession(string? rewards) =>
        EntityManager.User is { professionData.race: var race } user
            ? GameReward.ConvertRewardListByRaceAndProfession(rewards, (int)race, user.profession)
            : null;
}
