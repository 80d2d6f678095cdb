/*
 * Shows the recent draws with their winners in a table. OnLoad needs a LootingData as parameter 0,
 * since the captions come from it, and closes the window when it gets null or anything else. The
 * draws themselves come from LootingModule and are read afresh whenever REFRESH_LOOT_UIINFO is
 * told.
 */
using Engine.UI;

/// <summary>Who won the draws of the last days. Parameter: the <see cref="LootingData"/> that words it.</summary>
public sealed class LootingAwardRecord : WindowUI
{
    [Child("Title")] readonly Label _lbTitle = null!;
    [Child("columns/item")] readonly Label _lbItem = null!;
    [Child("columns/yi")] readonly Label _lbRecord = null!;
    [Child("columns/er")] readonly Label _lbTime = null!;
    [Child("Desc")] readonly Label _lbDesc = null!;
    [Child("Empty")] readonly Node empty = null!;
    [Child("listview/node")] readonly Table _uITable = null!;

    public override void OnLoad()
    {
        if (Param<object?>(0, otherwise: null) is not LootingData data)
        {
            Close();
            return;
        }
        (_lbTitle.Text, _lbDesc.Text) = (LootingModule.Title, data.prizeRulesDes);
        (_lbItem.Text, _lbRecord.Text, _lbTime.Text) = (data.awardDes, data.listOfAwardsDes, data.awardTimeDes);
        this.Follow(ShowDraws, NotificationNames.REFRESH_LOOT_UIINFO);
    }

    /// <summary>
    /// GetAwardRecord gives an empty list rather than null, so its count alone decides whether the
    /// Empty node shows.
    /// </summary>
    void ShowDraws()
    {
        var draws = LootingModule.Instance.GetAwardRecord();
        empty.Active = draws.Count == 0;
        _uITable.Show(draws);
    }

    protected override void OnClickedBeside() => GiftManager.HideTipsGameReward();
}
