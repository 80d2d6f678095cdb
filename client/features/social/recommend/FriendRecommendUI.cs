using Engine.UI;
using static EnumRecommendType;

/// <summary>Players to get to know, four at a time, and a search by name.</summary>
public sealed class FriendRecommendUI : WindowUI
{
    [Child("inputContent")] readonly TextInput inputContent = null!;
    [Child("btnSelect")] readonly Button btnSelect = null!;
    [Child("gridItems")] readonly Grid gridItems = null!;
    [Child("labNotFind")] readonly Node labNotFind = null!;
    [Child("labNoFriend")] readonly Node labNoFriend = null!;
    [Child("labNotFindDisciple")] readonly Node labNotFindDisciple = null!;
    [Child("labNotFindTeacher")] readonly Node labNotFindTeacher = null!;
    [Child("tableButton/btnReset")] readonly Button btnReset = null!;
    [Child("labReset")] readonly Node labReset = null!;
    [Child("labResetTime")] readonly Label labResetTime = null!;
    [Child("tableButton/btnAdd")] readonly Button btnAdd = null!;
    [Child("btnSignUpTeacher")] readonly Button btnSignUpTeacher = null!;
    [Child("btnSignUpDisciple")] readonly Button btnSignUpDisciple = null!;

    static FriendRecommendManager Manager => FriendRecommendManager.Instance;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        btnSelect.OnClick(Search);
        btnSelect.Awaits(inputContent, static text => text != "");
        inputContent.Submitted += _ => Search();
        btnReset.OnClick(Manager.ReRequestDatas);
        btnAdd.OnClick(AddPage);
        btnSignUpTeacher.OnClick(() => NovitiateModule.SendMsgCGSignUp(EnumNovitiateLevelType.Teacher));
        btnSignUpDisciple.OnClick(() => NovitiateModule.SendMsgCGSignUp(EnumNovitiateLevelType.Disciple));
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, ShowWait);
        this.Listen(NotificationNames.FRIEND_SEND_MSG, Close);
        this.Follow(RefreshListContent, NotificationNames.FRIEND_RECOMMEND, NotificationNames.FRIEND_REFRESH_LIST);
    }

    public override void OnRelease() => Manager.ClearDatas();

    static void AddPage()
    {
        foreach (var info in Manager.GetDatasFriend()) FriendManager.Instance.AdditionFriend(info.PlayerID);
    }

    void Search()
    {
        if (inputContent.Value != "") Manager.RequestRecommend(FindFriend, opens: false, clearsWait: false, inputContent.Value);
    }

    void RefreshListContent()
    {
        ShowWait();
        var type = Manager.CurrentType;
        bool isEmpty = type switch
        {
            Disciple or Teacher => Fill(Manager.GetDatasNovitiate()),
            FindFriend => Fill(Manager.GetDatasFriendFind()),
            _ => Fill(Manager.GetDatasFriend()),
        } == 0;
        var whyEmpty = type switch
        {
            FindFriend => labNotFind,
            Disciple when !Manager.IsPastLast => labNotFindDisciple,
            Teacher when !Manager.IsPastLast => labNotFindTeacher,
            _ => labNoFriend,
        };
        foreach (var note in (Node[])[labNotFind, labNoFriend, labNotFindDisciple, labNotFindTeacher])
            note.Active = isEmpty && note == whyEmpty;
        btnReset.Node.Active = type != FindFriend;
        btnAdd.Node.Active = type == Friend;
        btnAdd.Interactive = Manager.GetDatasFriend().Exists(info => !FriendManager.IsFriend(EnumFriendType.Friend, info.PlayerID));
        btnSignUpTeacher.Node.Active = type == Disciple;
        btnSignUpDisciple.Node.Active = type == Teacher;
    }

    int Fill<T>(List<T> page)
    {
        gridItems.Show(page);
        return page.Count;
    }

    void ShowWait()
    {
        double left = Manager.GetLeftTime();
        (labReset.Active, labResetTime.Node.Active) = (left <= 0, left > 0);
        if (left > 0) labResetTime.Text = Lang.Friend_Next_Page_In.With((int)Math.Ceiling(left));
    }
}
