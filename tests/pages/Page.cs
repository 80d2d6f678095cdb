using Engine;

namespace Tests.Pages;

/// <summary>
/// Sample data for a screen or control, so that it can be looked at without the game. A class here with the name of the
/// file is found by itself; files that need no data need no class.
/// </summary>
public abstract class Page
{
    /// <summary>Puts the data in, as the code of the screen would.</summary>
    public abstract void Fill(Node screen);
}
