/// <summary>What the welfare programmes share: their window, reward tips and red points. Each adds its own piece of the class.</summary>
public sealed partial class GiftManager : Singleton<GiftManager>
{
    /// <summary>On the server's wall, and in UTC.</summary>
    (DateTime Wall, DateTime Utc) today;

    /// <summary>The server's news of a new day may come a moment before the client's clock gets there.</summary>
    public override void On_Update(float ElapsedSeconds)
    {
        var now = (TimeManager.Instance.CurrentTimeWithTimezone.Date, TimeManager.Instance.currenTime.Date);
        if (now == today || EntityManager.User is null) return;
        today = now;
        RefreshPendingJourney();
        RefreshPendingWishTree();
        MessageController.Instance.SendNotification(NotificationNames.GIFT_DAY_TURNED);
    }

    public static void OpenGiftUI(EnumSystemOpen type)
    {
        if (SystemOpenLimitManager.Instance.IsOpen(type, sendMsg: true))
            Screens.OpenMutexUI(EnumUIType.Panel_GiftUI, [type]);
    }

    public static List<EnumSystemOpen> GetShowTypes() => WelfareTabs.Listed();

    public static void ShowTipsGameReward(GameReward? reward)
    {
        if (reward is not null) TipsManager.Instance.ShowTips(reward.Type, reward.ID, EnumItemViewType.Gift);
    }

    public static void HideTipsGameReward() => TipsManager.Instance.HideTips();

    /// <summary>What names a reward and gives it its picture; none for a kind without a table.</summary>
    public static BasePrototype? RowOf(GameReward reward) => (EnumBID)reward.Type switch
    {
        EnumBID.Player or EnumBID.Money => InitPrototype.Of(reward.ID),
        EnumBID.Item => ItemPrototype.Of(reward.ID),
        EnumBID.Equip => EquipPrototype.Of(reward.ID),
        _ => null,
    };

    public static string ColouredName(GameReward reward) =>
        RowOf(reward) is { } row ? SystemPrototype.GetColorStringByQuality(row.Quality, row.Name) : "";

    /// <summary>How many lines of <paramref name="lineCount"/> cells hold so many.</summary>
    public static int CalclateLine(int count, int lineCount) => lineCount == 0 ? 0 : (count + lineCount - 1) / lineCount;

    /// <summary>Keeps a function's red-point record up to date, or drops it.</summary>
    public static void KeepPending(EnumSystemOpen function, bool keep)
    {
        if (keep) PendingManager.Instance.CreateOrRefreshPending(function);
        else PendingManager.Instance.RemovePending(function);
    }

    public static void RefreshPendingJourney() => KeepPending(EnumSystemOpen.Welfare_Journey, GiftJourneyModule.Instance.CheckRed());

    public static void RefreshPendingMoneyTree() =>
        KeepPending(EnumSystemOpen.Welfare_MoneyTree, GiftNodeMoneyTreeModule.Instance.Next is { IsFree: true });

    public static void RefreshPendingWishTree() =>
        KeepPending(EnumSystemOpen.Welfare_WishingTree, GiftNodeWishingTreeModule.WishState != WishingTreeState.None);

    /// <summary>Reads "kind,id": 1 a transformation, 2 a mount, 3 a costume with an id for each sex, 4 wings.</summary>
    public static bool TryGetCumulativeModel(string? param, out int type, out int id)
    {
        const int transformation = 1, mount = 2, costume = 3, wings = 4;
        (type, id) = (0, -1);
        if (string.IsNullOrEmpty(param)) return false;
        if (param.Split(',') is not [var first, var ids, ..] || !int.TryParse(first, out int kind))
        {
            LogCtrl.Error($"{param.Split(',')[0]}  GetCumulativeData {param}");
            return false;
        }
        type = kind switch
        {
            transformation => (int)EnumSystemOpen.Apperance_transformer,
            mount => (int)EnumSystemOpen.Apperance_ride,
            costume => (int)EnumSystemOpen.Apperance_fashion,
            wings => (int)EnumSystemOpen.Apperance_wing,
            _ => kind,
        };
        id = TryParse(kind == costume ? ids.Split('|').ElementAtOrDefault(EntityManager.User?.sex == 0 ? 0 : 1) : ids);
        return true;
    }

    /// <summary>-1 for what is no number.</summary>
    public static int TryParse(string? str)
    {
        if (int.TryParse(str, out int number)) return number;
        LogCtrl.Error((string.IsNullOrEmpty(str) ? " TryParse IsNullOrEmpty " : " Try Parse Error ") + str);
        return -1;
    }

    public GiftModule GetGiftModule() => GiftModule.Instance;
}
