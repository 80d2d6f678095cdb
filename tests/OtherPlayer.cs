using System.Reflection;
using System.Runtime.ExceptionServices;
using System.Runtime.Loader;

namespace Tests;

/// <summary>
/// A second player on the server of a test's game, with a whole game of his own. Each frame of one is a frame of the other.
/// </summary>
/// <remarks>
/// A process has each manager once, so the game's code is loaded a second time for him, and <see cref="Do(Action{TestGame})"/> runs
/// the second copy of the lines that it is given. They may share locals with the test whose types are the server's or .NET's.
/// </remarks>
public sealed class OtherPlayer : IDisposable
{
    const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Assembly tests = new SecondCode().LoadFromAssemblyPath(typeof(OtherPlayer).Assembly.Location);

    readonly object game;

    /// <param name="language">Its name, as the enum is his game's own.</param>
    public OtherPlayer(TestGame host, string name = "Mo Ruolan", string language = "English")
    {
        game = Invoke(MethodOf(typeof(OtherPlayer), nameof(Begin)), null,
            host.Server, Engine.Clock.Machine, name, language, (Action<float>)Frames.StepAlone)!;
        Frames.Beside = MethodOf(typeof(Frames), nameof(Frames.StepAlone)).CreateDelegate<Action<float>>();
    }

    public void Do(Action<TestGame> deed) => Run(deed);

    public T Do<T>(Func<TestGame, T> question) => (T)Run(question)!;

    public void Dispose()
    {
        Frames.Beside = null;
        Do(static game => game.Dispose());
    }

    /// <summary>Runs in his code.</summary>
    static TestGame Begin(global::Server.GameServer server, TimeProvider time, string name, string language, Action<float> hostsFrame)
    {
        Runner.TestLog.Begin();
        Frames.Beside = hostsFrame;
        return TestGame.AsGuest(server, time, name, language);
    }

    static object? Invoke(MethodBase method, object? on, params object?[] arguments)
    {
        try { return method.Invoke(on, arguments); }
        catch (TargetInvocationException e) when (e.InnerException is { } fault)
        {
            ExceptionDispatchInfo.Throw(fault);
            throw;
        }
    }

    static MethodInfo MethodOf(Type type, string name) => tests.GetType(type.FullName!)!.GetMethod(name, all)!;

    /// <summary>Lends the locals to the same lines of his code, and takes them back.</summary>
    object? Run(Delegate deed)
    {
        var method = tests.ManifestModule.ResolveMethod(deed.Method.MetadataToken)!;
        var locals = deed.Target is null ? null : Activator.CreateInstance(method.DeclaringType!, nonPublic: true);
        var shared = (deed.Target?.GetType().GetFields(all & ~BindingFlags.Static) ?? [])
            .Select(mine => (Mine: mine, His: method.DeclaringType!.GetField(mine.Name, all)!))
            .Where(pair => pair.Mine.FieldType == pair.His.FieldType).ToList();
        shared.ForEach(pair => pair.His.SetValue(locals, pair.Mine.GetValue(deed.Target)));
        var answer = Invoke(method, locals, game);
        shared.ForEach(pair => pair.Mine.SetValue(deed.Target, pair.His.GetValue(locals)));
        return answer;
    }

    /// <summary>The server and the libraries are there once, for both.</summary>
    sealed class SecondCode : AssemblyLoadContext
    {
        static readonly string[] own = ["tests", "client", "engine", "engine.hardware", "maps"];

        protected override Assembly? Load(AssemblyName name) =>
            own.Contains(name.Name) ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, name.Name + ".dll")) : null;
    }
}
