using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>Does beforehand what would make a screen hitch when it opens for the first time.</summary>
public static class WarmUp
{
    const BindingFlags own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>A window, its page and their cells start one after the other.</summary>
    const int framesToBuild = 3;

    /// <summary>The next loading screen stays for a <see cref="Rehearse"/>.</summary>
    public static bool RehearsalIsDue { get; set; }

    /// <summary>Gets ready, on a thread of its own while the window opens, what the first screen needs of the machine.</summary>
    public static void PrepareFirstScreen() => Task.Factory.StartNew(() =>
    {
        RuntimeHelpers.RunClassConstructor(typeof(SingletonManager).TypeHandle);
        Engine.UI.Fonts.Prepare();
    }, TaskCreationOptions.LongRunning);

    /// <summary>Waits with <see cref="Begin"/> for the login: any earlier, it slows the start down.</summary>
    public static IEnumerator BeginAtLogin()
    {
        while (GameStateManager.Instance.GetCurrentStateId() is GameStateManager.UpdateState or GameStateManager.StartGameState)
            yield return null;
        _ = Begin();
    }

    /// <summary>Has the game compiled on a thread of its own while the player logs in, and asks for a rehearsal.</summary>
    public static Task Begin()
    {
        RehearsalIsDue = true;
        return Task.Factory.StartNew(Compile, TaskCreationOptions.LongRunning);
    }

    /// <summary>
    /// Builds the bag once and throws it away, unknown to the list of open screens. It has what most windows are made of: tabs,
    /// purses, a list of slots and a figure.
    /// </summary>
    public static IEnumerator Rehearse()
    {
        const EnumUIType window = EnumUIType.CharacterUI;
        RehearsalIsDue = false;
        var (path, type) = UIManager.GetPrefabPathFromType(window);
        if (UIControlCenter.ResourceManager.CreatePrefabPanel(window, path, type) is not { } screen) yield break;
        screen.SetUIWhenOpening([EnumCharacterUIType.Bag]);
        for (int frame = 0; frame < framesToBuild; frame++) yield return null;
        screen.Node.Destroy();
    }

    static void Compile()
    {
        Assembly[] rooms = [typeof(Node).Assembly, typeof(WarmUp).Assembly, typeof(MessageID).Assembly];
        foreach (var type in rooms.SelectMany(room => room.GetTypes()).Where(type => !type.ContainsGenericParameters))
        {
            Children.AreNamedBy(type);
            foreach (var method in type.GetMethods(own).Concat<MethodBase>(type.GetConstructors(own)).Where(HasCode))
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }

    static bool HasCode(MethodBase method) => !method.ContainsGenericParameters && method.GetMethodBody() is not null;
}
