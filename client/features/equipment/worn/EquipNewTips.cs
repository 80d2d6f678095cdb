using Engine.UI;

/// <summary>Offers the next better piece, and puts it on by itself when its time is up.</summary>
public sealed class EquipNewTips : WindowUI
{
    const int secondsSetting = 2017;
    const float secondsToRead = 3;

    [Child("parent")] readonly Node face = null!;
    [Child("parent/icon")] readonly CommonIcon icon = null!;
    [Child("parent/pieceName")] readonly Label pieceName = null!;
    [Child("parent/btn")] readonly Button wear = null!;
    [Child("parent/btn/Label")] readonly Label caption = null!;

    EquipInfo? info;
    double endTime, seenFrom;
    int secondsShown = -1;
    string strTitle = "";

    protected override Backdrop Backdrop => Backdrop.None;

    /// <summary>Whether it offers that piece.</summary>
    public bool Equals(EquipInfo other) => info?.Pid == other.Pid;

    public override void OnLoad()
    {
        info = EquipModule.Instance.GetNewTipsEquip();
        if (info is null)
        {
            OnCloseClicked();
            return;
        }
        icon.Init((int)EnumBID.Equip, info.Sid, 1, 1, isShowTouchTips: false);
        pieceName.Text = info.Row().ColouredName();
        strTitle = caption.Text;
        seenFrom = Clock.Time + PopUps.SecondsOfCalm;
        endTime = Clock.Time + SystemPrototype.GetFloatParam(secondsSetting);
        wear.OnClick(Wear);
        this.Listen(NotificationNames.EQUIP_REFRESH_RED_POINT, JudgeAgain);
        OnUpdate(deltaTime: 0);     // or it would flash up over a fight
    }

    /// <summary>
    /// It stays out of sight, and waits, while he is busy with something else. Over auto-fight and in a copy it isn't seen either, but
    /// counts on: a long hunt would keep him in his old clothes. Just before a talk or a lesson it doesn't come up: he couldn't reach it
    /// in time.
    /// </summary>
    public override void OnUpdate(float deltaTime)
    {
        bool isCovered = UIControlCenter.UIPanelManager.GetMsgBoxOpen()
            || Screens.GetUIObject(EnumUIType.Panel_AutoUseItemTipsUI) is not null;      // the next treasure map is counted down there
        bool waits = Screens.HasMutexUI || isCovered || PopUpManager.Instance.Attention == Attention.Taken;
        if (waits) (endTime, seenFrom) = (endTime + deltaTime, Clock.Time + PopUps.SecondsOfCalm);
        else if (!face.Active && MissionManager.Instance.ArrivesSoon) seenFrom = Clock.Time + PopUps.SecondsBetween;
        bool wasSeen = face.Active;
        face.Active = Clock.Time >= seenFrom && !PopUps.WouldCoverFight && (wasSeen || endTime > Clock.Time + secondsToRead);
        if (face.Active && !wasSeen) Intent.Renewed(face);
        int seconds = (int)Math.Ceiling(endTime - Clock.Time);
        if (seconds <= 0) Wear();
        else if (seconds != secondsShown) caption.Text = Lang.ButtonCountDown.With(strTitle, secondsShown = seconds);
    }

    protected override void OnCloseClicked()
    {
        Close();
        MessageController.Instance.SendNotification(NotificationNames.EQUIP_NEW_TIPS, this);
    }

    /// <summary>
    /// While it counts down, the worn piece may be replaced by the offer before, or inherit upgrades, and the offered one be sold.
    /// </summary>
    void JudgeAgain()
    {
        if (!EquipModule.Instance.IsWorthOffering(info!)) OnCloseClicked();
    }

    void Wear()
    {
        if (info is not null) EquipModule.Instance.WearFromBag(info.Pid);
        OnCloseClicked();
    }
}
