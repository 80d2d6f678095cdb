using System.Numerics;
using Engine;
using Engine.UI;
using Tests.Screens;

namespace Tests.Whole;

/// <summary>Clicks, drags and types at random on whatever is on the screen, while the line, the day and the character change.</summary>
public sealed partial class CarelessPlayer
{
    const int Level = 60, MovesRemembered = 8;

    static readonly string[] texts =
        ["", " ", "1", "0", "-1", "99999999999", "hello", "{0}{9}", "[FF0000]x[-][s]", "#12,3#", "灯火长路", new('w', 300)];
    static readonly DeviceLanguage[] languages = [DeviceLanguage.English, DeviceLanguage.ChineseSimplified];
    static readonly Key[] keys = [Key.W, Key.A, Key.S, Key.D, Key.Enter, Key.Backspace, Key.Tab, Key.Space, Key.D1, Key.D2, Key.D3];

    readonly TestGame game;
    readonly Controls hand;
    readonly WayBack wayBack;
    readonly Random random;
    readonly Dictionary<string, int> clicks = [];
    readonly Queue<string> lastMoves = [];
    readonly (int Weight, Action Make)[] moves;

    CarelessPlayer(TestGame game, int seed, int setbacks)
    {
        this.game = game;
        hand = new(game);
        wayBack = new(game);
        random = new(seed);
        moves =
        [
            (1300, ClickSomething), (100, ClickTwice), (80, ClickAnywhere), (80, Drag), (40, TurnTheWheel), (60, HoldAKey),
            (60, PressEscape), (60, Linger), (20, wayBack.Take), (12, TalkToSomebody), (6, LetHimselfBeLed), (2, Travel), (2, JoinATeam),
            (1, JoinAWarGroup), (2, EnterADungeon), (1, TurnTheDay), .. Setbacks.Select(setback => (setbacks, setback)),
        ];
    }

    /// <summary>One evening of a new, seasoned character. Gives what went wrong, each fault with the moves before it.</summary>
    /// <param name="seen">Gets every screen that was open.</param>
    /// <param name="setbacks">How often in about 1,700 moves he suffers each setback. Sockets then set the pace, so that the same seed
    /// may go another way. Each also comes once at the evening's end.</param>
    public static List<string> Play(int seed, int moves, int setbacks, ISet<EnumUIType>? seen = null)
    {
        using var game = TestGame.InWorld(level: Level, residents: true, language: languages[seed % 2],
            edition: EnumLanguageType.CN);      // the one that players get
        Game.Instance.PlatformTools.LanguageList.Add(languages[(seed + 1) % 2]);      // a test's game offers only one
        var player = new CarelessPlayer(game, seed, setbacks);
        var ending = player.Setbacks.SelectMany(setback => (Action[])[setback, player.wayBack.Take]);
        return player.Spend($"Seed {seed}", [.. Enumerable.Repeat(player.Move, moves), .. ending], seen);
    }

    /// <summary>For screens that no evening leads to: he takes over where a feature's samples have come to one of them.</summary>
    public static List<string> PlayAt(Samples group, int sample, int moves, ISet<EnumUIType> seen)
    {
        using var game = group.Start(languages[sample % 2], window: null);
        var player = new CarelessPlayer(game, seed: sample, setbacks: 0);
        new Tour(game, []).Take(group.All.Take(sample));
        var last = group.All.ElementAt(sample);
        return player.Spend(last.Name, [() => last.Open(game), .. Enumerable.Repeat(player.Move, moves), player.wayBack.Take], seen);
    }

    List<string> Spend(string evening, Action[] deeds, ISet<EnumUIType>? seen)
    {
        App.Browser = static _ => { };
        var faults = new Dictionary<string, string>();
        foreach (var (move, deed) in deeds.Index().TakeWhile(static _ => !Runtime.Quitting))
        {
            bool isStuck = !Tries(deed);
            seen?.UnionWith(UIControlCenter.UIManager.OpenScreens.Select(screen => screen.UIType));
            foreach (string error in game.TakeErrors())
                faults.TryAdd(WithoutNumbers(error), $"{evening}, move {move}: {error}\n  after {string.Join(", ", lastMoves)}");
            if (isStuck) break;
        }
        return [.. faults.Values];
    }

    static string WithoutNumbers(string text) => string.Concat(text.Where(sign => !char.IsAsciiDigit(sign)));

    bool Tries(Action work)
    {
        try { work(); }
        catch (Exception e)
        {
            Log.Error($"{e}");
            return false;
        }
        return true;
    }

    void Move()
    {
        if (game.State != GameStateManager.MainGameState || TestGame.IsLoading) wayBack.Take();
        if (Focus.Current is not null && random.Next(2) == 0) hand.Type(Noted(Pick(texts)));
        int roll = random.Next(moves.Sum(move => move.Weight));
        var make = moves.First(move => (roll -= move.Weight) < 0).Make;
        if (make != ClickSomething) Noted(make.Method.Name);
        make();
    }

    /// <summary>Mostly what he has clicked least, so that he gets to the back of every window.</summary>
    Vector2 Aim()
    {
        var targets = hand.Targets();
        if (targets.Count == 0) return Anywhere();
        var target = random.Next(3) == 0 ? Pick(targets) : targets.MinBy(one => clicks.GetValueOrDefault(one.Kind) + random.NextDouble());
        clicks[target.Kind] = clicks.GetValueOrDefault(target.Kind) + 1;
        Noted($"{target.Node.GetAbove<BaseUI>()?.Name}/…/{target.Node.Parent?.Name}/{target.Node.Name}");
        return target.Pixel;
    }

    void ClickSomething()
    {
        hand.Click(Aim(), looks: false);
        hand.Wait(random.Next(6));
    }

    void ClickTwice()
    {
        var pixel = Aim();
        hand.Click(pixel, looks: false);
        hand.Click(pixel, looks: false);
    }

    void ClickAnywhere() => hand.Click(Anywhere(), looks: false);

    void Drag() =>
        game.DragMouse(Aim(), (Anywhere() - hand.Window / 2) * random.Next(2), frames: random.Next(1, 16), Controls.FrameSeconds);

    void TurnTheWheel()
    {
        (game.Mouse.Next.Pointer, game.Mouse.Next.Wheel) = (Anywhere(), random.Next(-9, 10));
        hand.Wait(1);
    }

    void HoldAKey() => game.Hold(random.Next(1, 20), Pick(keys));

    /// <summary>It closes what is open. Where there is nothing it asks whether to quit, and he stays.</summary>
    void PressEscape()
    {
        const int quit = 42;
        game.Hold(1, Key.Escape);
        hand.Wait(1);
        if (game.Box == LangStringDefine.GetString(quit)) game.Hold(1, Key.Escape);
    }

    void Linger() => hand.Wait(random.Next(60));

    Vector2 Anywhere() => new Vector2(random.NextSingle(), random.NextSingle()) * hand.Window;

    T Pick<T>(IReadOnlyList<T> choice) => choice[random.Next(choice.Count)];

    string Noted(string move)
    {
        if (lastMoves.Count == MovesRemembered) lastMoves.Dequeue();
        lastMoves.Enqueue(move);
        return move;
    }
}
