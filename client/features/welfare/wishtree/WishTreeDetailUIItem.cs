/*
 * Fills one line of the odds window with a fruit's picture, name and chance, and with the first of
 * its rewards.
 */
using Engine.UI;

/// <summary>A fruit, what it holds, and its odds.</summary>
public sealed class WishTreeDetailUIItem : Component, ICell<WishTreePrototype>
{
    /// <summary>
    /// Probability counts in ten thousandths, so 250 is shown as 2.5%.
    /// </summary>
    const float partsInPerCent = 100;

    [Child("fruit")] readonly Picture fruit = null!;
    [Child("name")] readonly Label _name = null!;
    [Child("num")] readonly Label _num = null!;
    [Child("icon")] readonly Picture _icon = null!;
    [Child("normal")] readonly Label _normal = null!;

    public void Show(WishTreePrototype data)
    {
        Utilities.SetItemIcon(fruit, data, makePix: false);
        (_name.Text, _normal.Text) = (data.Name, FormattableString.Invariant($"{data.Probability / partsInPerCent}%"));
        // Without a reward, number and icon stay blank; a reward whose row isn't found still shows
        // its count, and an error is logged.
        var reward = GameReward.ConvertRewards(data.Reward).FirstOrDefault();
        var row = reward is null ? null : GiftManager.RowOf(reward);
        if (reward is not null && row is null) LogCtrl.Error($"物品类型未找到 type={reward.Type}");
        (_num.Text, _icon.Node.Active) = ($"{reward?.Count}", row is not null);
        if (row is not null) Utilities.SetItemIcon(_icon, row, makePix: false);
    }
}
