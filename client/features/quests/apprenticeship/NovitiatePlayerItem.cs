using Engine.UI;

/// <summary>A master or an apprentice, or an empty place that says how to fill it or how long to wait.</summary>
public sealed class NovitiatePlayerItem : Component
{
    [Child("objectInfo")] readonly Node objectInfo = null!;
    [Child("objectInfo/itemInfo")] readonly UIItemNormalScr card = null!;
    [Child("objectInfo/btnOK")] readonly Button btnOK = null!;
    [Child("objectInfo/btnMore")] readonly Button btnMore = null!;
    [Child("objectInfo/btnChat")] readonly Button btnChat = null!;
    [Child("labFindDisciple")] readonly Node labFindDisciple = null!;
    [Child("labFindTeacher")] readonly Node labFindTeacher = null!;
    [Child("labTime")] readonly Label labTime = null!;
    NovitiateInfo? _data;

    public void SetContent(NovitiateInfo? data)
    {
        _data = data;
        objectInfo.Active = data is not null;
        UIItemFreshUtility.RefreshNovitiate(card, data);
        btnOK.Node.Active = data?.Status == NovitiateModule.GraduatedByItself;
        btnMore.Node.Active = btnChat.Node.Active = !btnOK.Node.Active;
        EventTimeCountDown();
    }

    protected override void OnWake()
    {
        btnOK.OnClick(() => NovitiateModule.Instance.SendMsgAutoGraduate(_data!.PlayerID));
        btnMore.OnClick(() => FriendManager.OpenFriendOperateTip(FriendManager.CreateFriendInfo(_data)));
        btnChat.OnClick(() => FriendManager.Instance.OpenFriendChat(FriendManager.CreateFriendInfo(_data)));
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, EventTimeCountDown);
    }

    void EventTimeCountDown()
    {
        if (_data is null && NovitiateManager.Instance.HasCountDwonTime()) ActiveTime();
        else DisableTime();
    }

    void ActiveTime()
    {
        (labTime.Node.Active, labFindDisciple.Active, labFindTeacher.Active) = (true, false, false);
        labTime.Text = NovitiateManager.Instance.GetCountDownTimeStr();
    }

    void DisableTime()
    {
        labTime.Node.Active = false;
        RefreshFindLabel();
    }

    void RefreshFindLabel()
    {
        var role = NovitiateManager.Instance.GetCurrentType();
        labFindDisciple.Active = _data is null && role == EnumNovitiateLevelType.Teacher;
        labFindTeacher.Active = _data is null && role == EnumNovitiateLevelType.Disciple;
    }
}
