/// <summary>The battle of two camps on the Great Wall: the player's place in its queue, his camp, and his requests.</summary>
public sealed partial class GreatWallModule : BaseObject, IServerMessage
{
    const int accept = 1, refuse = 2;

    public static GreatWallModule Instance => ModuleHelper.greatWallModule!;

    public static bool IsInside => SceneParamManager.Instance.GetCurrentType() == EnumSceneType.GreatWall;

    public EnumGreateWallStatusType CurrentStatus { get; private set; }
    public int CurrentRoomId { get; private set; }
    public EnumGreatWallCampType CurrentCamp { get; private set; } = EnumGreatWallCampType.Blue;
    public bool IsInWaitQueue { get; set; }
    public GCGreatWallReward? Result { get; set; }

    /// <summary>The camp's banner has been shown for this entry.</summary>
    public bool IsShowCamp { get; set; }

    /// <summary>Of the present phase, in milliseconds of server time.</summary>
    public long EndTime { get; set; }

    /// <summary>Milliseconds of server time.</summary>
    public long SignUpTime { get; set; }

    public ActivityQueue? Queue => IsInWaitQueue ? new(SignUpTime, CancelWar) : null;

    public static void SendJoinTheWar() => Send(new CGGreatWallEntry());

    public static void SendReJoinTheWar() => Send(new CGReEnrollGreatWall());

    /// <summary>He stays in the queue until the server agrees.</summary>
    public static void CancelWar()
    {
        Send(new CGCancelGreatWall());
        Screens.CloseMutexUI(EnumUIType.ActivityPanel);
    }

    public void SendEnterTheWar(int agree) => Send(new CGEnterGreatWallResponse { RoomId = CurrentRoomId, Agree = agree });

    public void SendViewScore()
    {
        UIControlCenter.UIPanelManager.OpenConnectingUI();
        Send(new CGGreatWallViewScore { RoomId = CurrentRoomId });
    }

    public void SendQuitWar()
    {
        endTheWar();
        Send(new CGQuitGreatWall());
    }

    /// <summary>Leaves the battlefield; while the battle is undecided, only if the player insists.</summary>
    public void AskToQuit(Action? quitted = null)
    {
        if (CurrentStatus is not (EnumGreateWallStatusType.Wait or EnumGreateWallStatusType.Begin)) Quit();
        else MapTransferManager.AskInside(Lang.GreatWall_Quit, Quit);

        void Quit()
        {
            SendQuitWar();
            quitted?.Invoke();
        }
    }

    /// <summary>The same for a journey, which goes on when he is outside.</summary>
    public void ShowGreatWallExitTips(bool showTip, Action<bool> outside) => MapTransferManager.Instance.AskToLeave(
        Lang.GreatWall_Quit, showTip, SendQuitWar, outside);

    public void endTheWar()
    {
        (CurrentStatus, CurrentRoomId, CurrentCamp) = (EnumGreateWallStatusType.None, 0, EnumGreatWallCampType.Blue);
        LeaveQueue();
        Screens.CloseUI(EnumUIType.GreatWallCountDownUI);       // or it would go on counting in the city
    }

    protected override void OnLoad() => Listen(NotificationNames.CHANGE_SCENE, EventChangeScene);

    /// <summary>The server sends players home without a word when the field closes or their line broke.</summary>
    void EventChangeScene(Notification notification)
    {
        if (CurrentStatus != EnumGreateWallStatusType.None && !IsInside) endTheWar();
    }

    void LeaveQueue() => (IsInWaitQueue, SignUpTime) = (false, 0);
}
