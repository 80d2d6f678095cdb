using System.Globalization;

namespace Server;

/// <summary>How a server starts. Left alone it keeps nothing, takes free ports and has no residents.</summary>
public sealed record ServerSettings
{
    /// <summary>Where characters are kept; without one they end with the server.</summary>
    public string? Folder { get; init; }

    /// <summary>The web services' port, then each realm's, as <see cref="GameServer.Ports"/> gives them; none takes free ones.</summary>
    public int[] Ports { get; init; } = [];

    /// <summary>New characters begin at this level; above 1 they are seasoned.</summary>
    public int Level { get; init; } = 1;

    /// <summary>The clock runs so many days ahead.</summary>
    public int Days { get; init; }

    public bool Residents { get; init; }

    /// <summary>Whether new characters hear the story, fight the first battle and are guided; seasoned ones never do.</summary>
    public bool TellsStory { get; init; }

    /// <summary>Players are told of timed activities, and asked to come. Those open all the same.</summary>
    public bool Announces { get; init; }

    /// <summary>Whether offers may open their windows unasked; otherwise only their buttons show.</summary>
    public bool OffersPopUp { get; init; }

    /// <summary>The same seed gives the same luck.</summary>
    public int? Seed { get; init; }

    /// <summary>Whoever brings another time than the machine's calls <see cref="GameServer.CatchUp"/> when it has moved.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Where the server tells what went wrong.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <summary>As players get it, with LAMPLIT_LEVEL and LAMPLIT_DAYS.</summary>
    public static ServerSettings ForPlay(string folder) => new()
    {
        Folder = folder,
        Residents = true,
        TellsStory = true,
        Announces = true,
        OffersPopUp = true,
        Level = Number("LAMPLIT_LEVEL", least: 1),
        Days = Number("LAMPLIT_DAYS", least: 0),
    };

    static int Number(string variable, int least)
    {
        const int most = 10_000;
        string text = Environment.GetEnvironmentVariable(variable) ?? "";
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int number) && number >= least && number <= most) return number;
        if (text != "") Console.Error.WriteLine($"{variable} takes a whole number from {least} to {most}, so \"{text}\" is left out.");
        return least;
    }
}
