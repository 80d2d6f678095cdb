/*
 * Finds each concrete feature of the assembly by reflection and sorts its marked methods into
 * tables through which the server then calls them. A request has a single answer, a deed or a
 * resident's message any number of listeners, and what greets an arriving player stands in order
 * of turn. The tables go by exact runtime type, so a method that takes a base type doesn't hear of
 * its subtypes. Features join before they start, so one may look up another from its Start on, but
 * not in its constructor, where Server is still null.
 */
using System.Reflection;

namespace Server;

/// <summary>All features, in the order of their names, and which of their methods hears what.</summary>
public sealed class Features
{
    const BindingFlags own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    readonly GameServer server;
    readonly Dictionary<Type, Feature> byType = [];
    readonly Dictionary<Type, Listener> answers = [];
    readonly Dictionary<Type, List<Listener>> listeners = [], habits = [];
    readonly List<(Arrival Turn, Action<Player> Tell)> tellers = [];

    delegate void Listener(Thing who, object what);

    internal Features(GameServer server)
    {
        this.server = server;
        var types = typeof(Feature).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract);
        // Joining order is also the order in which listeners hear a deed; ordinal comparison keeps
        // it the same under every culture.
        foreach (var type in types.OrderBy(type => type.Name, StringComparer.Ordinal)) Join((Feature)Activator.CreateInstance(type)!);
    }

    internal List<Feature> All { get; } = [];

    /// <summary>The few that have a tick of their own; each tick is a call.</summary>
    internal List<Feature> Ticking { get; } = [];

    public T Get<T>() where T : Feature => (T)byType[typeof(T)];

    /// <summary>Adds rules from outside the server, as tests bring them.</summary>
    public T Add<T>(T feature) where T : Feature => server.Ask(() =>
    {
        Join(feature);
        feature.Start();
        return feature;
    });

    internal void Start()
    {
        foreach (var feature in All) server.Do(feature.Start);
    }

    internal bool Answers(Type request) => answers.ContainsKey(request);

    internal bool Answer(Player player, PacketDistributed request)
    {
        if (!answers.TryGetValue(request.GetType(), out var answer)) return false;
        answer(player, request);
        return true;
    }

    internal void Announce(Thing doer, Deed deed)
    {
        if (!listeners.TryGetValue(deed.GetType(), out var all)) return;
        foreach (var listener in all) listener(doer, deed);
    }

    /// <summary>A resident thinks about a message when the call that sent it has been kept.</summary>
    internal void Deliver(Player resident, PacketDistributed message)
    {
        if (!habits.TryGetValue(message.GetType(), out var all)) return;
        foreach (var habit in all) server.Call.Then(() => habit(resident, message));
    }

    internal void Tell(Player player, bool loaded)
    {
        // Reads as (turn > SceneLoaded) == loaded: false tells the turns up to and including
        // SceneLoaded, true the later ones.
        foreach (var (turn, tell) in tellers)
            if (turn > Arrival.SceneLoaded == loaded) tell(player);
    }

    void Join(Feature feature)
    {
        feature.Server = server;
        All.Add(feature);
        // Tick is declared by Feature itself unless a subclass overrides it.
        if (feature.GetType().GetMethod(nameof(Feature.Tick), own, [typeof(Place)])!.DeclaringType != typeof(Feature)) Ticking.Add(feature);
        byType.Add(feature.GetType(), feature);
        // Reflection promises no order; tokens normally follow the order of declaration within a
        // class.
        foreach (var method in feature.GetType().GetMethods(own).OrderBy(method => method.MetadataToken))
        {
            // Goes in behind the last teller of the same or an earlier turn, so equals keep their
            // joining order: a 3 added to 1, 3, 5 lands at index 2. With none found, -1 + 1 puts
            // it first.
            if (method.GetCustomAttribute<TellsAttribute>() is { Turn: var turn })
                tellers.Insert(tellers.FindLastIndex(teller => teller.Turn <= turn) + 1, (turn, Bind<Action<Player>>(feature, method)));
            bool isHabit = method.IsDefined(typeof(HabitAttribute));
            if (isHabit || method.IsDefined(typeof(OnAttribute))) Listen(feature, method, isHabit);
        }
    }

    void Listen(Feature feature, MethodInfo method, bool isHabit)
    {
        string name = $"{feature.GetType().Name}.{method.Name}";
        if (method.GetParameters() is not [{ ParameterType: var who }, { ParameterType: var what }] || !who.IsAssignableTo(typeof(Thing)))
            throw new InvalidOperationException($"{name} has to take a player, and a message or a deed.");
        // Reflection is paid for here, once; later calls go through a typed delegate.
        var wrap = typeof(Features).GetMethod(nameof(Wrap), own)!.MakeGenericMethod(who, what);
        var listener = (Listener)wrap.Invoke(null, [feature, method])!;
        if (isHabit || what.IsAssignableTo(typeof(Deed)))
        {
            var lists = isHabit ? habits : listeners;
            // Builds a new list instead of adding to the old one, so a loop already running over
            // that isn't disturbed.
            lists[what] = [.. lists.GetValueOrDefault(what, []), listener];
        }
        else if (!answers.TryAdd(what, listener)) throw new InvalidOperationException($"{name}: another rule answers {what.Name} already.");
    }

    static Listener Wrap<TWho, TWhat>(Feature feature, MethodInfo method) where TWho : Thing
    {
        var call = Bind<Action<TWho, TWhat>>(feature, method);
        return (who, what) =>
        {
            // A doer of another kind is passed over silently: a listener that takes a Player
            // doesn't hear a monster's deeds.
            if (who is TWho meant) call(meant, (TWhat)what);
        };
    }

    static T Bind<T>(Feature feature, MethodInfo method) where T : Delegate => method.CreateDelegate<T>(method.IsStatic ? null : feature);
}
