/*
 * Fills the widgets for one timed offer and takes its purchase as far as the request. A subclass
 * calls ShowOffer with the row and the end time, and supplies the time format, the choice of
 * effects and the message to send. A click goes through the question in Ask to SendBuy. The
 * subclass calls ShowBought once the purchase is announced.
 */
using Engine.UI;

/// <summary>What both windows of the timed offers show of one, and the way to buy it: the part "levelOffer".</summary>
public abstract class LevelOfferUI : WindowUI
{
    [Child("parent/btnGet")] protected readonly Button btnBuy = null!;
    [Child("parent/btnGet/labGetReward")] readonly Label lblBtn = null!;
    [Child("parent/time")] readonly Label lblTime = null!;
    [Child("parent/picture")] readonly Picture picture = null!;
    [Child("parent/title")] readonly Label lblTitle = null!;
    [Child("parent/content")] readonly Label lblContent = null!;
    [Child("parent/warn")] readonly Label lblWarn = null!;
    [Child("parent/cost")] readonly Label lblCost = null!;
    [Child("parent/gd")] readonly Grid gd = null!;

    protected abstract bool HasEffects { get; }

    protected abstract string TimeText(long milliseconds);

    protected abstract void SendBuy(int id);

    protected void ShowOffer(LevelPowerPurchaseLimitPrototype data, long endTime)
    {
        (lblTitle.Text, lblContent.Text, lblWarn.Text) = (data.Name, data.Description, data.WarnDesc);
        (lblBtn.Text, lblCost.Text, btnBuy.Interactive, lblTime.Node.Active) = (data.BtnDesc, data.PriceText, true, true);
        Utilities.SetItemIcon(picture, data, makePix: false);
        gd.ShowShining(data.Reward.OfUser, index => HasEffects ? data.GetEffectId(index) : 0);
        // The end of the countdown disables the button and changes its text, but leaves the window
        // open.
        Countdown.Begin(lblTime, endTime, left => string.Format(data.TimeDesc, TimeText(left)),
            ended: () => (btnBuy.Interactive, lblBtn.Text) = (false, Lang.OfferIsOver));
        btnBuy.OnClick(() => Ask(data, endTime));
    }

    protected void ShowBought() => (btnBuy.Interactive, lblBtn.Text, lblTime.Node.Active) = (false, Lang.OfferBought, false);

    void Ask(LevelPowerPurchaseLimitPrototype data, long endTime) =>
        Question.Ask(string.Format(data.PayDesc, data.PriceText, data.Name), () =>
        {
            // A question that is already open outlasts the countdown, which disables just the
            // button, so the time is compared again on the answer. At exactly endTime the request
            // still goes out.
            if (TimeManager.GetTimeStamp() > endTime) MessageTipsManager.ShowMessage(LangStringDefine.OfferIsOver);
            else SendBuy(data.PrototypeId);
        });
}
