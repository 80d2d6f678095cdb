/// <summary>The server's invitations to go somewhere else.</summary>
public sealed partial class SceneParamManager
{
    const float secondsToAnswer = 30;

    /// <summary>Goes on with a link once the player's attack mode has changed.</summary>
    Action? tempAction;

    /// <summary>A change that the server refused is not made up for later.</summary>
    double tempActionLapses;

    /// <param name="operate">The row of the link.</param>
    /// <param name="showTips">Asks the player first.</param>
    public void LinkWindow(int operate, bool showTips)
    {
        if (WindowLinkPrototype.Of(operate) is not { } link) return;
        if (SceneMapPrototype.Of(link.sceneId) is not { } scene || WayInto(scene, link) is not { } go) return;
        if (showTips) Ask(link.wordText, go);
        else go();
    }

    /// <summary>Who is too busy for a while isn't asked at all: the door may be shut by then.</summary>
    static void Ask(string question, Action go)
    {
        double lapses = Clock.Time + secondsToAnswer;
        PopUps.Ask(Unasked.News, isNews: () => Clock.Time <= lapses, ask: () =>
        {
            lapses = Clock.Time + secondsToAnswer;
            return Question.AskBriefly(question, go, seconds: secondsToAnswer);
        });
    }

    /// <summary>None when the player isn't to be asked at all.</summary>
    Action? WayInto(SceneMapPrototype scene, WindowLinkPrototype link) => scene.SceneType switch
    {
        EnumSceneType.Shrine => IdentityManager.Instance.HasIdentity ? EnterShrine : null,
        EnumSceneType.ClimbTower => ClimbTowerModule.Instance.SendMsgCGClimbTowerMsg,
        EnumSceneType.Dungeon => () => EnterDungeon(scene, link),
        _ => () => ModuleHelper.sceneModule?.SendEnterScene(scene.PrototypeId),
    };

    /// <summary>In the attack mode of his identity, to which he changes first.</summary>
    void EnterShrine()
    {
        const int identityModes = 4;
        if (IdentityManager.GetPkModeGroup() == identityModes)
        {
            ShrineModule.SendMsgCGEnterShrine();
            return;
        }
        (tempAction, tempActionLapses) = (EnterShrine, Clock.RealTime + secondsToAnswer);
        LogCtrl.Debug(" 弹窗 开始自动切换 身份 。 ");
        PlayerModule.SendMsgCGChangeAttackState((int)IdentityManager.Instance.identityCamp);
    }

    static void EnterDungeon(SceneMapPrototype scene, WindowLinkPrototype link)
    {
        if (int.TryParse(link.activityId, out int dungeon)) DungeonModule.SendDungeonEnter(dungeon, DungeonModule.Enter);
        else LogCtrl.Error($"{link.PrototypeId}  SName{scene.Name}   Try parse Error {(int)scene.SceneType}  ID  {link.activityId}");
    }

    void EventPkModelChange(Notification notification)
    {
        if (tempAction is not { } goOn) return;
        tempAction = null;      // first, for it may have to wait once more
        if (Clock.RealTime > tempActionLapses) return;
        goOn();
        LogCtrl.Debug(" 自动切换身份完成 ");
    }
}
