using static EnumRecommendType;

/// <summary>Asks for players to get to know, and hands the answer out in pages that can't be turned too fast.</summary>
public sealed class FriendRecommendManager : Singleton<FriendRecommendManager>
{
    const int pageSize = 4;

    List<FriendInfo> found = [], recommended = [];
    List<NovitiateInfo> mentors = [];
    int pageIndex, pageCount;
    DateTime lastTurn;
    bool opensOnAnswer;

    public EnumRecommendType CurrentType { get; private set; }

    /// <summary>All pages have been turned.</summary>
    public bool IsPastLast => pageCount > 0 && pageIndex >= pageCount;

    public static int GetIntervalTime() => SystemPrototype.GetIntConfig(EnumSystemIntParam.FriendRecommendIntervalTime);

    /// <summary>Seconds until the page may be turned; below 0 when it may.</summary>
    public double GetLeftTime() => GetIntervalTime() - (Clock.UtcNow - lastTurn).TotalSeconds;

    public List<FriendInfo> GetDatasFriend() => PageOf(recommended);

    public List<NovitiateInfo> GetDatasNovitiate() => PageOf(mentors);

    public List<FriendInfo> GetDatasFriendFind() => found;

    /// <param name="opens">The answer opens the screen.</param>
    /// <param name="name">Whom a search is for.</param>
    public void RequestRecommend(EnumRecommendType type, bool opens, bool clearsWait, string? name = null)
    {
        if (clearsWait) lastTurn = DateTime.MinValue;
        (CurrentType, opensOnAnswer) = (type, opens);
        switch (type)
        {
            case FindFriend when name is not null: FriendModule.SendMsgCGFindFriend(name); break;
            case FindFriend: LogCtrl.Error(" Find Friend Type Error   "); break;
            case Friend: FriendModule.SendMsgRecommend(); break;
            case Disciple: NovitiateModule.SendMsgCGGetPupils(); break;
            case Teacher: NovitiateModule.SendMsgCGGetMasters(); break;
            default: LogCtrl.Error($" RequestRecommend Type Error  {type}"); break;
        }
    }

    public void ProcessDatasFriend(EnumRecommendType type, IEnumerable<FriendInfo> infos)
    {
        if (type == FindFriend) found = [.. infos];
        else if (type == Friend) recommended = Paged(infos);
        CheckIsOpenUI();
    }

    public void ProcessDatasNovitiate(EnumRecommendType type, IEnumerable<NovitiateInfo> infos)
    {
        if (type != CurrentType) return;        // it also comes when somebody has signed up
        mentors = Paged(infos);
        CheckIsOpenUI();
    }

    /// <summary>
    /// Turns the page. After the last comes an empty one, which says that there are no more, and then whoever is there by now.
    /// </summary>
    public void ReRequestDatas()
    {
        if (CurrentType == FindFriend) return;
        if (GetLeftTime() >= 0)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Friend_Interval);
            return;
        }
        lastTurn = Clock.UtcNow;
        if (pageIndex >= pageCount)
        {
            RequestRecommend(CurrentType, opens: false, clearsWait: false);
            return;
        }
        pageIndex++;
        MessageController.Instance.SendNotification(NotificationNames.FRIEND_RECOMMEND, this);
    }

    public void ClearDatas() => (opensOnAnswer, recommended, CurrentType) = (false, [], None);

    List<T> Paged<T>(IEnumerable<T> answer)
    {
        List<T> all = [.. answer];
        (pageIndex, pageCount) = (0, (all.Count + pageSize - 1) / pageSize);
        return all;
    }

    List<T> PageOf<T>(List<T> all) => [.. all.Skip(pageIndex * pageSize).Take(pageSize)];

    void CheckIsOpenUI()
    {
        if (opensOnAnswer) Screens.OpenMutexUI(EnumUIType.Panel_FriendRecommendUI);
        else MessageController.Instance.SendNotification(NotificationNames.FRIEND_RECOMMEND, this);
        opensOnAnswer = false;
    }
}
