using System.Collections.Concurrent;
using Lua;
using Lua.Platforms;
using Lua.Standard;

/// <summary>
/// Runs the scripts that a content update brings. They see the types of <see cref="CustomLuaGenConfig"/> in the table
/// "game", and neither files nor processes.
/// </summary>
public sealed partial class LuaManager : Singleton<LuaManager>
{
    const string chunk = "chunk";

    /// <summary>Lives as long as the program: what scripts have put in place stays when the managers are made anew.</summary>
    static LuaState? luaEnv;

    static readonly ConcurrentQueue<Task> fromThreads = new();

    static LuaState Env => luaEnv ??= Open();

    public override void On_Init() => _ = Env;

    public override void On_Update(float ElapsedSeconds)
    {
        for (int waiting = fromThreads.Count; waiting > 0 && fromThreads.TryDequeue(out var call); waiting--) call.RunSynchronously();
    }

    /// <summary>
    /// Scripts run on the main thread alone: another one that has a call for them waits until the next frame has made it.
    /// </summary>
    internal static void OnMainThread(Action call)
    {
        var turn = new Task(call);
        fromThreads.Enqueue(turn);
        turn.GetAwaiter().GetResult();
    }

    /// <summary>Runs code that came with the verified scripts, never text from elsewhere. Its errors reach the caller.</summary>
    public void DoHotFixOnline(string? code)
    {
        if (string.IsNullOrEmpty(code)) Log.Error("在线注入的代码为空！");
        else Run(code);
    }

    static void Run(string code) => Env.DoStringAsync(code, chunk).GetAwaiter().GetResult();

    static LuaState Open()
    {
        var state = LuaState.Create(LuaPlatform.Default with { FileSystem = new NoFiles() });
        state.OpenBasicLibrary();
        state.OpenStringLibrary();
        state.OpenTableLibrary();
        state.OpenMathLibrary();
        state.OpenBitwiseLibrary();
        state.OpenCoroutineLibrary();
        state.OpenModuleLibrary();
        var types = new LuaTypes(state);
        var game = new LuaTable();
        foreach (var type in types.All) game[type.Name] = type.Table;
        game["hotfix"] = new LuaFunction("hotfix", (context, _) =>
        {
            var type = types.Of(context.GetArgument<LuaTable>(0))
                ?? throw new ArgumentException("game.hotfix takes a type of the table game first.");
            type.Replace(context.GetArgument<string>(1), context.GetArgument<LuaFunction>(2));
            return new(context.Return());
        });
        state.Environment["game"] = game;
        state.Environment["print"] = new LuaFunction("print", (context, _) =>
        {
            Log.Info(string.Join('\t', context.Arguments.ToArray()));
            return new(context.Return());
        });
        return state;
    }
}
