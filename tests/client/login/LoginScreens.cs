/*
 * Supplies the samples of the screens that come before the world. All pairs each EnumUIType with a
 * way to bring it up, and Start makes the game in which they appear, already past the login.
 * Screens that depend on an answer from the server get it as a packet sent straight through the
 * first session, so no real queue or stored character is needed.
 */
using com.quarn.common.message;
using Tests.Screens;

namespace Tests.ClientRoom.Login;

/// <summary>What a player sees before he is in the world.</summary>
public sealed class LoginScreens : Samples
{
    const int storyWords = 22002;

    /// <summary>
    /// Built anew at each access, because the career is read from the first row of the profession
    /// table and the tables must be there by then.
    /// </summary>
    static LoginRole Old => new()
    {
        RoleID = 1, RoleName = "Yun Xingke", RoleLevel = 58,
        Career = PrototypeManager.Instance.GetTableList<ProfessionChoicePrototype>()[0].PrototypeId,
    };

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.LoginUI),
        new(EnumUIType.SelectServerUI),
        Above(EnumUIType.NoticeUI),
        Above(EnumUIType.UserProtocolUI),
        Above(EnumUIType.UserSecretProtocolUI),
        Above(EnumUIType.HierarchicalProtocolUI),
        Sample.Of(EnumUIType.WaitUI, Queue),
        Sample.Of(EnumUIType.LoginTempUI, _ => Alone(EnumUIType.LoginTempUI)),
        Sample.Of(EnumUIType.CreatePlayerUI, _ => Alone(EnumUIType.CreatePlayerUI)),
        Sample.Of(EnumUIType.SelectRoleUI, ListRoles),
        new(EnumUIType.DeleteRoleUI, _ => [Old]),
        new(EnumUIType.FirstStoryTextUI, storyWords),
    ];

    public override TestGame Start(DeviceLanguage language, TestWindow? window)
    {
        var game = TestGame.AtLogin(window: window, language: language);
        // Fixed before the login, so that a screen showing the id reads the same in each run.
        game.Game.PlatformTools.AdvertisingId = "made up anew for each player";
        game.LogIn("yunxingke");
        return game;
    }

    static Sample Above(EnumUIType screen) => Sample.Of(screen, _ => UIControlCenter.UIPanelManager.OpenTopUI(2005, 1500, screen));

    static void Alone(EnumUIType screen) => UIControlCenter.UIManager.OpenUI(isCloseAll: true, false, [screen]);

    static void Queue(TestGame game)
    {
        // Connecting comes first, since Sessions[0] needs a session to index.
        game.Connect();
        game.Server.Sessions[0].Send(new L2CQueueResult { Index = 12 });
        game.Shown<WaitUI>(EnumUIType.WaitUI);
    }

    static void ListRoles(TestGame game)
    {
        var list = new L2CLoginResult();
        list.AddRoles(Old);
        game.Server.Sessions[0].Send(list);
        game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI);
    }
}
