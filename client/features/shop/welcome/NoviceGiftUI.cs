/*
 * Shows the novice gift that ShopModule.MustBagId names and leads to its payment. ShopModule calls
 * Refresh when a new state arrives while the window is open, and closes the window once the gift
 * is paid.
 */
using Engine.UI;

/// <summary>Offers the novice gift.</summary>
public sealed class NoviceGiftUI : WindowUI
{
    [Child("TitleLabel")] readonly Label lblTitle = null!;
    [Child("Tips1")] readonly Label lblTips1 = null!;
    [Child("Tips2")] readonly Label lblTips2 = null!;
    [Child("button")] readonly Button btnReard = null!;
    [Child("button/Label")] readonly Label lblBtn = null!;
    [Child("gd")] readonly Grid gd = null!;

    public override void OnLoad()
    {
        // Looks the row up at the click, so a changed MustBagId takes effect without a new
        // handler.
        btnReard.OnClick(() => Row()?.GoToPay(withFirstBonus: false));
        Refresh();
    }

    public void Refresh()
    {
        if (Row() is not { } row) return;
        gd.Show(row.UserRewards);
        // Needs four texts. With fewer the labels stay as they are, though the rewards above are
        // already shown.
        if (row.GetTranslate() is not [var title, var offer, var note, var caption, ..]) return;
        (lblTitle.Text, lblTips2.Text, lblBtn.Text) = (title, note, caption);
        // An offer "Pay {0}, get {1}" with 6 and 60 becomes "Pay 6, get 60".
        lblTips1.Text = offer.Replace("{0}", row.ChargeMoney).Replace("{1}", row.RewardMoney);
    }

    static MustBagPrototype? Row()
    {
        var row = MustBagPrototype.Of(ShopModule.Instance.MustBagId);
        if (row is null) LogCtrl.Error($"The novice gift {ShopModule.Instance.MustBagId} has no row.");
        return row;
    }
}
