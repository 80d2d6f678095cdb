namespace Server;

/// <summary>Offers may open one window unasked a day, and none on a character's first.</summary>
sealed class OfferWindows : Feature
{
    sealed class Greeted
    {
        public int Day;
    }

    /// <summary>Whoever is told yes opens his window.</summary>
    public bool MayOpen(Player player)
    {
        var greeted = player.Kept<Greeted>();
        if (!Server.Settings.OffersPopUp || greeted.Day == Clock.Today) return false;
        greeted.Day = Clock.Today;
        return true;
    }

    [On] void Begin(Player player, Created deed) => player.Kept<Greeted>().Day = Clock.Today;
}
