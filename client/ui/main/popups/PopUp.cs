/// <summary>Something that comes unasked, as <see cref="PopUps.Ask"/> takes it.</summary>
sealed class PopUp(Unasked kind, Func<Component?> open, Func<bool> isNews)
{
    readonly double told = Clock.Time;
    Component? shown;

    public Unasked Kind => kind;

    /// <summary>He has answered it or put it away, and what he sees now has followed from that.</summary>
    bool IsSeenTo => shown is MessageBox { IsAnswered: true } or BaseUI { IsDone: true };

    /// <summary>The screen that it shows, if that leaves him what is behind it.</summary>
    public EnumUIType? Beside => shown is WindowUI { IsModal: false } window ? window.UIType : null;

    /// <summary>Other questions don't take one away, nor does what he has earned take away the like.</summary>
    Attention Own => Beside is null ? Attention.Asked : Attention.Busy;

    /// <param name="calmSince">When something that keeps its kind back last had his attention.</param>
    public bool MayCome(double calmSince) => shown is null && Clock.Time >= told + PopUps.SecondsOfCalm
        && Clock.Time >= calmSince + (kind == Unasked.News ? PopUps.SecondsBetween : PopUps.SecondsOfCalm);

    /// <returns>False when there was nothing to open.</returns>
    public bool Open()
    {
        if (isNews()) Screens.OpenUnasked(() => shown = open());
        return shown is not null;
    }

    /// <summary>Goes when it is in the way, or no news any more.</summary>
    /// <returns>False when it is over.</returns>
    public bool Stays(Attention attention)
    {
        if (shown is null) return true;
        if (IsSeenTo) return false;
        bool comesAgain = attention > Own && attention >= (Attention)kind;
        if (!comesAgain && shown != null && isNews()) return true;
        if (shown is MessageBox box) box.CloseMySelf();
        else if (shown is BaseUI screen) screen.Close();
        shown = null;
        return comesAgain;
    }
}
