using Engine;
using Engine.UI;

namespace Tests;

/// <summary>The way into the world, as a player takes it.</summary>
public sealed partial class TestGame
{
    /// <summary>A game with all its managers and modules that asks the player's name, with its own server.</summary>
    public static TestGame AtLogin(string? serverFolder = null)
    {
        var server = global::Server.GameServer.Start(folder: serverFolder);
        var game = WithContent(new() { Language = EnumLanguageType.EN });
        DeviceSettings.Current = DeviceSettings.Current with { WebAddress = server.Web.Address };
        game.Take(server);
        LoginScene.Load();
        game.Until(() => Scenes.Current.Name == "Scene_DengLu");
        GameStateManager.Instance.SetActiveState(GameStateManager.SDKLoginState);
        return game;
    }

    public T Shown<T>(EnumUIType type) where T : BaseUI
    {
        T? Found() => UIControlCenter.UIManager.GetUI<T>(type) ?? UIControlCenter.UIPanelManager.GetUI<T>(type);
        Until(() => Found() is { State: EnumObjectState.Ready });
        Frames(30);     // what opens with a movement has come to rest
        return Found()!;
    }

    public int State => GameStateManager.Instance.GetCurrentStateId();

    /// <summary>Types the name, accepts the terms, and waits for a server to enter.</summary>
    public LoginUI LogIn(string name)
    {
        var asking = Shown<LoginUITemp>(EnumUIType.LoginTempUI);
        asking.Node.Find("input")!.Get<TextInput>()!.Value = name;
        Click(asking, "btn");
        if (!Agreed(name)) Click(Shown<UserProtocolUI>(EnumUIType.UserProtocolUI), "ok");
        Click(Shown<NoticeUI>(EnumUIType.NoticeUI), "ok");
        var login = Shown<LoginUI>(EnumUIType.LoginUI);
        Until(() => login.Node.Find("login/login/serverName")!.Get<Label>()!.Text != "");
        return login;
    }

    static bool Agreed(string name) => UserProtocolData.Read(Store.GetText("vq.user.protocol")).UserList.Exists(user => user.SDKUid == name);

    /// <summary>The text of the open message box; none while there is no box.</summary>
    public string? Box => Node.FindComponent<MessageBox>()?.Node.Find("Window/Text_Label")?.Get<Label>()?.Text;

    public void Answer(bool ok)
    {
        Until(() => Box is not null);
        Frames(30);
        Node.FindComponent<MessageBox>()!.Press(ok);
        Frames(30);
    }
}
