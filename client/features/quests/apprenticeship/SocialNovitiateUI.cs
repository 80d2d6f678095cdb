using Engine.UI;
using static EnumNovitiateLevelType;

/// <summary>The social window's page of master and apprentices: who they are, and how far the chosen one has come.</summary>
[Control("Social_NovitiateUI")]
public sealed class SocialNovitiateUI : Component
{
    const string exchangeShops = "5:6:7:8", firstShop = "8";

    [Child("nodeLeft/labCount")] readonly Label _labCount = null!;
    [Child("nodeLeft/view")] readonly CellList partners = null!;
    [Child("nodeLeft/btnExchange")] readonly Button _btnExchange = null!;
    [Child("objectNoneTeacher")] readonly Label _objectNoneTeacher = null!;
    [Child("objectNoneDisciple")] readonly Label _objectNoneDisciple = null!;
    [Child("objectNoneChosen")] readonly Node noneChosen = null!;
    [Child("objectNodeProgress")] readonly ProgressBar _objectNodeProgress = null!;
    [Child("objectNodeProgress/labCount")] readonly Label claimedCount = null!;
    [Child("viewRight")] readonly CellList _listRight = null!;
    [Child("playerInfo")] readonly UIItemNormalScr ownCard = null!;
    [Child("playerInfo/Graduates")] readonly Node graduates = null!;
    [Child("Graduates/labCount")] readonly Label graduateCount = null!;

    static NovitiateManager Manager => NovitiateManager.Instance;

    protected override void OnWake()
    {
        _objectNoneDisciple.Text = Lang.Novitiate_NoApprentice;
        _btnExchange.OnClick(EventClickbtnExchange);
        this.Listen(NotificationNames.NOVITIATE_REFRESH_LIST, EventRefreshList);
        this.Listen(NotificationNames.REFRESH_USER_MONEY, RefreshPlayerInfo);
    }

    protected override void OnEnabled() => EventRefreshList();

    static void EventClickbtnExchange() => Screens.OpenMutexUI(EnumUIType.ShopUI, [exchangeShops, firstShop]);

    void EventRefreshList()
    {
        if (!Node.Active) return;
        RefreshContentList();
        RefreshContentAchieve();
        RefreshPlayerInfo();
    }

    void RefreshContentList()
    {
        var role = Manager.GetCurrentType();
        var places = Manager.GetDatas(role, out int onLine);
        _labCount.Text = NovitiateManager.GetStringCount(role, Manager.GetRealDatas(role).Count, onLine);
        partners.Show<NovitiatePlayerItem, NovitiateInfo?>(places, EventSetItem, EventClicktoggleBg);
        RefreshActiveNovitiateItem(places);
    }

    static void EventSetItem(NovitiatePlayerItem item, NovitiateInfo? partner) => item.SetContent(partner);

    void RefreshActiveNovitiateItem(List<NovitiateInfo?> places) =>
        partners.Select(Manager.CurrentSelect is { } chosen ? places.IndexOf(chosen) : -1);

    void EventClicktoggleBg(NovitiateInfo? partner)
    {
        if (partner is null) NovitiateManager.FindPartner(NovitiateManager.ConvertDatasType(Manager.GetCurrentType()));
        else Manager.SetSelectData(partner);
        EventRefreshList();
    }

    void RefreshContentAchieve()
    {
        var role = Manager.GetCurrentType();
        bool isAlone = Manager.GetRealDatas(role).Count == 0;
        var lines = Manager.GetNovitiateAchive(out int sumProgress, out int progress);
        _objectNoneTeacher.Text = Manager.HasGraduated ? Lang.Novitiate_IsGraduate : Lang.Novitiate_NoMaster;
        (_objectNoneTeacher.Node.Active, _objectNoneDisciple.Node.Active) = (isAlone && role == Disciple, isAlone && role == Teacher);
        (noneChosen.Active, _objectNodeProgress.Node.Active) = (!isAlone && lines is null, lines is not null);
        claimedCount.Text = $"{progress}/{sumProgress}";
        _objectNodeProgress.Value = CharacterHelp.GetUserValueRate(progress, sumProgress);
        _listRight.Show(lines ?? []);
    }

    void RefreshPlayerInfo()
    {
        UIItemFreshUtility.RefreshCharacter(ownCard, EntityManager.User);
        (graduates.Active, graduateCount.Text) = (Manager.GetCurrentType() == Teacher, $"{Manager.GetDiscipleCount()}");
    }
}
