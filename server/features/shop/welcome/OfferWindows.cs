namespace Server;

/// <summary>Offers may open one window unasked a day, and none on a character's first.</summary>
sealed class OfferWindows : Feature
{
    sealed class Greeted
    {
        public bool Today;
    }

    /// <summary>Whoever is told yes opens his window.</summary>
    public bool MayOpen(Player player)
    {
        var greeted = player.Kept<Greeted>();
        if (!Server.Settings.OffersPopUp || greeted.Today) return false;
        greeted.Today = true;
        return true;
    }

    [On] static void Begin(Player player, Created deed) => player.Kept<Greeted>().Today = true;

    [On] static void Renew(Player player, DayTurned deed) => player.Kept<Greeted>().Today = false;
}
