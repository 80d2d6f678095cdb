/*
 * Runs the benchmark that the first argument names, with a number from the second. The table pairs
 * each name with a line of help and an action that takes the number; benches that need none are
 * wrapped in lambdas that drop it. Before the table is searched, two special first arguments turn
 * the process into a helper instead: KillBench starts this same program again with its word and an
 * address, and the word of Crashes leads to a server on a folder. An unknown or missing name
 * prints the table as help.
 */
using Bench;
using Tests.Protocol;
using Tests.ServerRoom;

// dotnet run -c Release --project bench -- NAME [seconds]
(string Name, string What, Action<int> Run)[] benches =
[
    ("messages", "small messages from the socket to their handler, and the receive thread at rest", MessageBench.Run),
    ("traffic", "mixed messages both ways at 5,000 a second, connections ending at random", TrafficBench.Run),
    ("bodies", "reading and writing message bodies, beside the standard implementation", static _ => BodyBench.Run()),
    ("damage", "five million damaged message bodies", static _ =>
        Console.WriteLine($"{Mutations.Read(5_000_000, Environment.TickCount):N0} refused")),
    ("packages", "opening packages, loading assets and mixing sounds", static _ => PackageBench.Run()),
    ("start", "from the program's first start to the name box (needs a window); the number is how often", StartBench.Run),
    ("kills", "real games that are killed while they update; the number is how many", KillBench.Run),
    ("server", "a tick in a crowded scene, a request with its commit, and the server at rest", ServerBench.Run),
    ("leap", "ten minutes of fighting and eight days of absence on the stepped clock", static _ => LeapBench.Run()),
    ("crashes", "the server killed while clients trade; the number is how often", static kills => Console.WriteLine(Crashes.Run(kills))),
    ("tables", "loading all configuration tables at their full size, and finding a row", static _ => TableBench.Run()),
    ("texts", "texts that change, and signs that are shown for the first time", static _ => TextBench.Run()),
    ("widgets", "an interface of 3,000 widgets, at rest and in motion", static _ => WidgetBench.Run()),
    ("equipment", "the smithy's pages and the red points, with a full bag", static _ => EquipmentBench.Run()),
    ("bag", "a full bag: opening it, and scrolling through it", static _ => BagBench.Run()),
    ("character", "the character's window with his figure: opening it, and what stays behind", static _ => CharacterBench.Run()),
    ("hud", "names and numbers over the heads of a crowd", static _ => HudBench.Run()),
    ("scene", "5,000 nodes and 100 moving figures before drawing, ground height and taps", static _ => SceneBench.Run()),
    ("travel", "fifty changes of map with a real server: their time, and the memory that stays", static _ => TravelBench.Run()),
    ("quests", "a frame in the city with one quest in the tracker and with seven, and one change", static _ => QuestBench.Run()),
    ("cutscenes", "all work from asking for a cut-scene to its first picture", static _ => CutsceneBench.Run()),
    ("shop", "opening a shop of 500 goods, and payments while the server restarts", static _ => ShopBench.Run()),
    ("siege", "a frame and a tick of a siege, 15 against 15", static _ => SiegeBench.Run()),
    ("wargroup", "opening and sorting a list of 100 members", static _ => WarGroupBench.Run()),
    ("rankings", "opening the rankings and the dice board, and the server's count of a list", static _ => RankBench.Run()),
    ("events", "opening the raffle, the trader and the item exchange, and the raffle's work of a second", static _ =>
        WelfareBench.Events()),
    ("welfare", "opening each page of the welfare window, its work of a second, and forty days of claims", static _ => WelfareBench.Run()),
    ("offers", "opening the offers with every activity running, and each of their pages", static _ => OffersBench.Run()),
    ("calendar", "opening the welfare window and the calendar, and their work of a second", static _ => CalendarBench.Run()),
    ("crowd", "100 players and 50 monsters who arrive at once and walk about", static _ => CrowdBench.Run()),
    ("paths", "planning ways, beside a plain A*", static _ => PathBench.Run()),
    ("streaming", "a ride through the streamed oasis, and fifty changes of map", static _ => StreamingBench.Run()),
    ("fights", "40 fighters with 30 casts a second, before drawing", FightBench.Run),
    ("battlefield", "15 against 15 on the wall: a frame before drawing, and a tick of the server", static _ => BattlefieldBench.Run()),
    ("hunt", "half an hour of auto-battle on a stepped clock: errors, and what piles up", static _ => HuntBench.Run()),
    ("drops", "100 drops in the air, and on their way to the player", static _ => DropBench.Run()),
    ("first-hour", "a new character of each profession, by clicks from creation to level 30; 1, 2, 3 or 5 picks one", FirstHourBench.Run),
    ("fights-by-level", "each kind of fight at each level, beside its aim; a level picks one, 0 all", FightsByLevelBench.Run),
    ("careless-player", "evenings of 2,000 random clicks, drags, keys and texts, then 20 bursts for each; the number is how many",
        CarelessBench.Player),
    ("bursts", "what others and the game do to a player, several things at once; the number is how many", CarelessBench.Bursts),
    ("careless-server", "every message with absurd values, in any order; the number is how many games hear them", CarelessBench.Server),
    ("chat", "fifty lines a second into the open chat window", static _ => ChatBench.Run()),
    ("chat-strangers", "a hundred thousand random texts with tags into the chat window", static _ => ChatBench.Strangers()),
    ("wardrobe", "trying on every look, from the pick to the frame that shows it", static _ => WardrobeBench.Run()),
    ("evening", "four hours of fights, journeys and windows on a stepped clock: what piles up", static _ => EveningBench.Run()),
    ("screens", "opening every screen and page for the first time", static _ => ScreensBench.Run()),
    ("picture", "drawing a place with 25 figures at each quality level (needs a window)", static _ => PictureBench.Run()),
];

// Matches only when there are exactly two arguments and the first equals the constant
// "update-once". With the word alone, the program goes on to the table, finds no such name and
// prints the help. List patterns compare with constants, so Victim has to stay a const here and in
// the next check.
if (args is [KillBench.Victim, var address])
{
    // Ends the process itself with exit code 0, after a failed update as well as a finished one.
    // KillBench therefore judges a start by the files that it leaves, not by its exit code.
    KillBench.UpdateOnce(address);
    return;
}
// The same shape for the server that Crashes needs, with the folder as second argument. Both
// checks stand before the search, because neither word is a name in the table.
if (args is [Crashes.Victim, var folder])
{
    // Stands before the log level is changed below, so this process, like the killed games, keeps
    // the level that it starts with.
    Crashes.Serve(folder);
    return;
}
// Names are compared exactly and with their case: "Bodies" finds nothing. Without arguments the
// wanted name is null, which no row has, so that case ends in the help too.
var chosen = benches.FirstOrDefault(bench => bench.Name == args.FirstOrDefault());
// A tuple is a value and can't be null itself. When nothing matched, it is the default one with
// null in its fields, and every row has an action, so a null Run means no match.
if (chosen.Run is null)
{
    // Names are padded to 16 columns. The longest, such as "careless-player", have 15 letters,
    // which leaves one space; a longer name would run into its description unless the width grows
    // too.
    foreach (var (name, what, _) in benches) Console.WriteLine($"{name,-16}{what}");
    return;
}
// Keeps lesser messages out of the printed results. It has to come before the bench runs, because
// a bench may choose its own level, as TableBench does with Warning.
Engine.Log.Least = Engine.LogLevel.Error;
// Maps name components of the client, also where no game is started.
System.Runtime.CompilerServices.RuntimeHelpers.RunModuleConstructor(typeof(VersionInfo).Module.ModuleHandle);
// The number is 10 when it is left out, and its meaning belongs to the bench: "fights 30" measures
// 30 seconds, "kills 30" plays 30 rounds. Text that is no number throws here, even for a bench
// that ignores it; further arguments are not read.
chosen.Run(args.Length > 1 ? int.Parse(args[1]) : 10);
