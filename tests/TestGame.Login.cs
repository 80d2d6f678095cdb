using Engine;
using Engine.UI;

namespace Tests;

/// <summary>The way into the world, as a player takes it.</summary>
public sealed partial class TestGame
{
    public const string Name = "Yun Xingke";

    /// <summary>A game with all its managers and modules that asks the player's name, with its own server.</summary>
    /// <param name="window">Where it is shown; then it speaks Chinese.</param>
    /// <param name="language">What it speaks instead.</param>
    public static TestGame AtLogin(string? serverFolder = null, TestWindow? window = null, DeviceLanguage? language = null,
        EnumLanguageType edition = EnumLanguageType.EN)
    {
        var speaking = language is not null ? new() { Languages = $"{language}" } : window is null ? new() : InChinese;
        var game = WithContent(speaking with { Language = edition }, window);
        game.Take(global::Server.GameServer.Start(new() { Folder = serverFolder, Time = game.time, Seed = 1 }));
        game.AskForName(game.time);
        return game;
    }

    /// <summary>The game of a player who comes to another one's server.</summary>
    internal static TestGame AsGuest(global::Server.GameServer server, TimeProvider time, string name, string language)
    {
        var game = WithContent(new DeviceSettings { Languages = language, Language = EnumLanguageType.EN });
        (game.server, game.isGuest, game.called) = (server, true, name);
        game.AskForName(time);
        game.EnterAsNew(name, EnumProfession.ChangGong);
        return game;
    }

    void AskForName(TimeProvider time)
    {
        Engine.Clock.Machine = time;
        DeviceSettings.Current = DeviceSettings.Current with { WebAddress = Server.Web.Address, Till = true };
        TakeTurns();
        LoginScene.Load();
        Until(() => Scenes.Current.Name == "Scene_DengLu");
        GameStateManager.Instance.SetActiveState(GameStateManager.SDKLoginState);
    }

    /// <summary>A game whose player, yunxingke, has come into the world.</summary>
    /// <param name="set">Called before the player goes to the server.</param>
    /// <param name="level">Above 1 he is seasoned.</param>
    public static TestGame InWorld(Action<global::Server.GameServer>? set = null, string? serverFolder = null, TestWindow? window = null,
        DeviceLanguage? language = null, int level = 1, bool residents = false, EnumProfession profession = EnumProfession.JianDun,
        EnumLanguageType edition = EnumLanguageType.EN)
    {
        var game = AtLogin(serverFolder, window, language, edition);
        game.Server.Settings = game.Server.Settings with { Level = level, Residents = residents };
        set?.Invoke(game.Server);
        // Ids repeat.
        if (new DirectoryInfo(FriendLocalRecord.GetFriendFolder()) is { Exists: true } talks) talks.Delete(recursive: true);
        game.EnterAsNew(Name, profession);
        return game;
    }

    void EnterAsNew(string name, EnumProfession profession)
    {
        Click(LogIn(name.Replace(" ", "").ToLowerInvariant()), "login/enter");
        var creation = Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI);
        var offered = PrototypeManager.Instance.GetTableList<ProfessionChoicePrototype>().Select(row => row.profession).Distinct().ToList();
        Click(creation.Node.GetAllBelow<CreateProfessionButton>()[offered.IndexOf(profession)].Node);
        TypeInto(creation.Node.Find("name")!, name);
        EnterBy(creation, "enterGame");
    }

    /// <summary>A new game, whose player comes back to the character that an earlier one has left in the folder.</summary>
    public static TestGame BackInWorld(string serverFolder)
    {
        var game = AtLogin(serverFolder);
        game.Click(game.LogIn("yunxingke"), "login/enter");
        game.EnterBy(game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "enter");
        return game;
    }

    /// <summary>Out to the choice of characters, and in again.</summary>
    /// <param name="name">Of another character that he has.</param>
    /// <param name="away">Seconds that he thinks about it.</param>
    public void LeaveAndReturn(string? name = null, int away = 0)
    {
        KeepInStep(false);
        GameStateManager.Instance.SetActiveState(GameStateManager.ReSelectPlayerState);
        var choice = Shown<SelectRoleUI>(EnumUIType.SelectRoleUI);
        Skip(TimeSpan.FromSeconds(away));
        if (name is not null) Click(choice.Node.GetAllBelow<SelectRoleItem>().Single(role => Reads(name, role)).Node);
        EnterBy(choice, "enter");
    }

    /// <summary>Out to the choice of characters, and in as a new one. <see cref="Me"/> doesn't find that.</summary>
    public void ReturnAs(string name)
    {
        KeepInStep(false);
        GameStateManager.Instance.SetActiveState(GameStateManager.ReSelectPlayerState);
        Click(Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "roles/View/Cells/1");
        var creation = Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI);
        TypeInto(creation.Node.Find("name")!, name);
        EnterBy(creation, "enterGame");
    }

    /// <summary>For what sends the player back through the login.</summary>
    public void ReturnAfter(Action deed)
    {
        KeepInStep(false);
        deed();
        Click(ReadNotices(), "login/enter");
        EnterBy(Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "enter");
    }

    void EnterBy(BaseUI screen, string button)
    {
        int answers = 0;        // the map asks for the lines, and the scene does last of all
        MessageController.Instance.AddNotification(LoginModule.SceneServerInfoChange, Count);
        Click(screen, button);
        Until(() => answers >= 2 && !IsLoading, seconds: .001f);      // the story must not run on meanwhile
        MessageController.Instance.RemoveNotification(LoginModule.SceneServerInfoChange, Count);
        KeepInStep();

        void Count(Notification _) => answers++;
    }

    /// <summary>The server ends, and another one begins at the same place.</summary>
    /// <param name="meanwhile">Called while no server runs.</param>
    public void RestartServer(Action? meanwhile = null)
    {
        Assert.NotNull(Server.Settings.Folder);     // without one the new server knows nobody
        int[] ports = Server.Ports;
        Server.Dispose();
        meanwhile?.Invoke();
        Take(global::Server.GameServer.Start(Server.Settings with { Ports = ports }));
    }

    public T Shown<T>(EnumUIType type) where T : BaseUI
    {
        Until(() => Opened<T>(type) is { State: EnumObjectState.Ready });
        Frames(30);     // what opens with a movement has come to rest
        return Opened<T>(type)!;
    }

    public int State => GameStateManager.Instance.GetCurrentStateId();

    /// <summary>Types the name, accepts the terms, and waits for a server to enter.</summary>
    public LoginUI LogIn(string name)
    {
        var asking = Shown<LoginUITemp>(EnumUIType.LoginTempUI);
        TypeInto(asking.Node.Find("input")!, name);
        Click(asking, "btn");
        if (!Agreed(name)) Click(Shown<UserProtocolUI>(EnumUIType.UserProtocolUI), "ok");
        var login = Shown<LoginUI>(EnumUIType.LoginUI);
        if (!login.Node.Find("protocol")!.Get<Toggle>()!.Value) Click(login, "protocol");        // the Chinese edition wants it ticked by hand
        return ReadNotices();
    }

    /// <summary>The login screen, once there is a server to enter.</summary>
    public LoginUI ReadNotices()
    {
        Click(Shown<NoticeUI>(EnumUIType.NoticeUI), "ok");
        var login = Shown<LoginUI>(EnumUIType.LoginUI);
        Until(() => login.Node.Find("login/login/serverName")!.Get<Label>()!.Text != "");
        return login;
    }

    static bool Agreed(string name) =>
        UserProtocolData.Read(Store.GetText("vq.user.protocol")).UserList.Exists(user => user.SDKUid == name);

    /// <summary>The text of the open message box; none while there is no box.</summary>
    public string? Box => Node.FindComponent<MessageBox>()?.Node.Find("View/Text")?.Get<Label>()?.Text;

    public void Answer(bool ok)
    {
        do
        {
            Until(() => Box is not null);
            Frames(30);
        }
        while (Box is null);        // that one was just closing
        var box = Node.FindComponent<MessageBox>()!;
        Click(box, !ok ? "Cancle" : box.mType == EnumMessageBoxType.doubleButton ? "Confire" : "ConfireCenter");
        Frames(30);
    }
}
