/*
 * Draws one exchange offer as a table row, and draws it anew with each Show. Show asks the offer
 * for its state and terms, fills the grid, stretches the background to fit, and then picks one of
 * two buttons. Both buttons call the offer's ExecuteSomething, which works out the state again at
 * the click, so what is drawn here doesn't decide whether a request is sent.
 */
using Engine.UI;

/// <summary>An offer of the item exchange, which reads "target = item + item". It grows with its items.</summary>
[Control("Preference_NodeStyleFItem")]
public sealed class PreferenceNodeStyleFItem : Component, ICell<PropExchangeData>
{
    [Child("sprBg")] readonly Sprite _sprBg = null!;
    [Child("labTopParam1")] readonly Label title = null!;
    [Child("labBomParam1")] readonly Label leftForHim = null!;
    [Child("labName")] readonly Label leftForAll = null!;
    [Child("btnGetReward")] readonly Button exchange = null!;
    [Child("btnGetReward/labGetReward")] readonly Label caption = null!;
    [Child("btnLacking")] readonly Node lacking = null!;
    [Child("btnLacking/Label")] readonly Label lackingCaption = null!;
    [Child("grid")] readonly Grid grid = null!;

    /// <summary>
    /// Zero until the first Show reads it. Later calls must start from this value, as Height
    /// already includes the added lines.
    /// </summary>
    float baseHeight;

    public void Show(PropExchangeData offer)
    {
        // Index numbers the terms from 0: the target is 0, the "=" 1, the first needed item 2.
        // Signs are the null terms.
        var (state, cells) = (offer.GetRewardState(), offer.GetReward().Index().ToList());
        (title.Text, leftForHim.Text, leftForAll.Text) = (offer.TempletInfo.Message3, offer.GetLabBomParam(), offer.GetLabShowTimes());
        grid.Show(cells, (PropExchangeRewardItem cell, (int Place, GameReward? Reward) term) => cell.SetContent(term.Reward, term.Place));
        if (baseHeight == 0) baseHeight = _sprBg.Height;
        // Only lines beyond the first add height: with a base of 100 and cells 40 high, two lines
        // give 140.
        _sprBg.Height = baseHeight + Math.Max(0, GiftManager.CalclateLine(cells.Count, grid.CellsPerLine) - 1) * grid.CellHeight;
        _sprBg.OnClick(GiftManager.HideTipsGameReward);

        // Without the items the button is grey too, but still tells why.
        (exchange.Node.Active, lacking.Active) = (state != EnumGameRewardState.None, state == EnumGameRewardState.None);
        caption.Text = lackingCaption.Text = offer.TempletInfo.Button;
        // A finished offer keeps this button in view, but it can't be pressed.
        exchange.Interactive = state == EnumGameRewardState.CanGet;
        exchange.OnSingleClick(offer.ExecuteSomething);
        lacking.OnClick(offer.ExecuteSomething);
    }
}
