namespace Server;

/// <summary>Something that happened to somebody. Features listen; the doer knows none of them. Each feature names its own.</summary>
public abstract record Deed;

/// <summary>The character has just been made, and gets what everybody begins with.</summary>
public sealed record Created : Deed;

/// <summary>
/// Follows <see cref="Created"/> for a character that begins at a higher level: each feature gives what it would have by
/// then.
/// </summary>
public sealed record Seasoned(int Level) : Deed;

/// <summary>The character is about to be deleted; he is offline, and still has his documents.</summary>
public sealed record Deleting : Deed;

/// <summary>Before anything is told, and again after a broken line.</summary>
public sealed record LoggedIn : Deed;

/// <summary>
/// A player who logs in is about to be back in his private copy: time to tell a client that knows nothing of it what it needs
/// before the scene.
/// </summary>
public sealed record Readmitted(Place Place) : Deed;

/// <summary>The player still stands in his place. In a private copy it comes a while after his line has broken.</summary>
public sealed record LoggedOut : Deed;

/// <summary>At midnight, or at the first login after it. <see cref="ServerClock.Today"/> is the new day.</summary>
public sealed record DayTurned(int DaysPassed) : Deed;

/// <summary>The same for Monday; it comes before that day's <see cref="DayTurned"/>.</summary>
public sealed record WeekTurned : Deed;

/// <summary>A thing was put into a place, before anybody sees it; a player, when his client has loaded the scene.</summary>
public sealed record Entered(Place Place) : Deed;

/// <summary>A thing has been taken out of a place.</summary>
public sealed record Left(Place Place) : Deed;

/// <summary>A player has risen by one level or more.</summary>
public sealed record Levelled(int From, int To) : Deed;

/// <summary>A player has paid with this; also what stood in for the currency of a price.</summary>
public sealed record Spent(Good Good) : Deed;

/// <summary>A player has got this.</summary>
public sealed record Gained(Good Good) : Deed;

/// <summary>The doer has struck this figure down.</summary>
public sealed record Killed(Figure Victim) : Deed;

/// <summary>A player has finished gathering at this device.</summary>
public sealed record Gathered(Device Device) : Deed;
