namespace Tests.Screens;

/// <summary>
/// The screens of one feature, for the test of all screens and for their pictures. A class derived from this is found by
/// itself; its samples are shown one after the other in one game.
/// </summary>
public abstract class Samples
{
    const int SeasonedLevel = 60;

    public string Name => GetType().Name;

    public abstract IEnumerable<Sample> All { get; }

    protected virtual EnumLanguageType Edition => EnumLanguageType.EN;

    protected virtual bool HasResidents => false;

    public static IEnumerable<Samples> Groups => typeof(Samples).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Samples)) && !type.IsAbstract)
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => (Samples)Activator.CreateInstance(type)!);

    public static Samples Named(string name) => Groups.Single(group => group.Name == name);

    /// <summary>The game in which they open: a seasoned player in the world.</summary>
    public virtual TestGame Start(DeviceLanguage language, TestWindow? window) =>
        TestGame.InWorld(level: SeasonedLevel, window: window, language: language, edition: Edition, residents: HasResidents);

    /// <summary>
    /// Fails with what is found by doing things with them. What a deed has used up doesn't open again: nobody waits for it.
    /// </summary>
    public void Try(Func<TestGame, IEnumerable<Sample>, List<string>> findFaults)
    {
        using var game = Start(DeviceLanguage.English, window: null);
        try
        {
            Frames.MostToWait = 1000;
            var faults = findFaults(game, All);
            game.TakeErrors();
            Assert.True(faults.Count == 0, string.Join('\n', faults));
        }
        finally { Frames.MostToWait = int.MaxValue; }
    }
}

/// <summary>Every screen that no feature has a sample for opens without parameters.</summary>
public sealed class OtherScreens : Samples
{
    public override IEnumerable<Sample> All
    {
        get
        {
            var known = Groups.Where(group => group is not OtherScreens).SelectMany(group => group.All)
                .Select(sample => sample.Screen).ToHashSet();
            return UIDefineAttribute.Rows.Keys.Where(screen => screen != EnumUIType.none && !known.Contains(screen))
                .Select(screen => new Sample(screen));
        }
    }
}
