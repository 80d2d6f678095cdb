using Engine.UI;
using static LangStringDefine;

/// <summary>The player's rank and record in the arena, and the button that looks for an opponent.</summary>
public sealed class ArenaRankUI : Component
{
    const int currencyRow = 10004, ranking = 17;

    [Child("tx1")] readonly Picture txIcon = null!;
    [Child("lblStatus")] readonly Label lblStatus = null!;
    [Child("lblScore")] readonly Label lblSocre = null!;
    [Child("lblP")] readonly Label lblP = null!;
    [Child("lblR")] readonly Label lblR = null!;
    [Child("lblW")] readonly Label lblW = null!;
    [Child("match/num")] readonly Label lblNum = null!;
    [Child("btnFight")] readonly Button btnFight = null!;
    [Child("btnFight/Label")] readonly Label lblBtnMatch = null!;
    [Child("btnInfo")] readonly Button btnInfo = null!;
    [Child("btnReward")] readonly Button btnReward = null!;
    [Child("btnHistory")] readonly Button btnRecord = null!;
    [Child("btnShop")] readonly Button btnShop = null!;
    [Child("btnRank")] readonly Button btnRank = null!;
    [Child("power")] readonly Label lblPower = null!;
    [Child("item")] readonly CommonIcon ci = null!;

    static ArenaModule Arena => ArenaModule.Instance;
    protected override void OnWake()
    {
        btnFight.OnClick(btnFight_Click);
        btnInfo.OnClick(() => CharacterHelp.ShowHelpNote(Lang.Arena_HelpTitle, Lang.Arena_Help));
        btnReward.OnClick(() => Screens.OpenMutexUI(isCloseOthers: false, EnumUIType.ArenaBattleRewardUI));
        btnRecord.OnClick(ArenaModule.SendCGGetBattleHisroey);
        btnShop.OnClick(OpenShop);
        btnRank.OnClick(() => Screens.OpenMutexUI(isCloseOthers: false, EnumUIType.RankUI, [ranking]));
        this.Follow(refreshUI, NotificationNames.ARENA_REFRESH_UI, NotificationNames.PLAYER_ATTRIBUTE_FIGHT_CHANGE);
    }

    void refreshUI()
    {
        lblPower.Text = $"{EntityManager.User?.GetIntAttribute((int)EnumAttributeType.Fighting)}";
        if (Arena is not { ArenaData: { } data, Rank: { } rank }) return;
        Utilities.SetItemIcon(txIcon, rank.Icon, makePix: false);
        (lblStatus.Text, lblSocre.Text) = (rank.Name, $"{data.Point}");
        (lblP.Text, lblR.Text, lblW.Text) = (Arena.WinRate, $"{data.CurWin}/{data.CurNum}", $"{data.WinNum}");
        lblNum.Text = $"{data.Count}/{rank.Time}";
        lblBtnMatch.Text = Arena.IsMatching ? Lang.Arena_Cancel : Lang.Arena_Match;
        if (rank.Cost is not [var kind, var ticket, var twin, _]) return;
        ci.Init(kind, ticket, 1, Tickets(ticket, twin), isShowTotalNum: true);
        ci.BindItemChange(ticket, twin);
    }

    static int Tickets(int ticket, int twin) => ModuleHelper.packageModule!.GetItemNum((int)EnumBID.Item, [ticket, twin]);

    static void btnFight_Click()
    {
        if (Arena.ArenaData is not { } data) return;
        if (Arena.IsMatching) Arena.AskToCancel(Arena_StopMatching);
        else if (data.Count != 0) ArenaModule.SendCGArenaMatch();
        else OfferFight();
    }

    static void OfferFight()
    {
        if (Arena.Rank?.Cost is not [_, var ticket, var twin, var price]) return;
        if (ItemPrototype.Of(ticket) is not { } item) return;
        string name = SystemPrototype.GetColorStringByQuality(item.Quality, item.Name);
        Question.Ask(Lang.Arena_BuyFight.With(name), Buy, () => MessageTipsManager.ShowMessage(Arena_NoFightsLeft));

        void Buy()
        {
            if (Tickets(ticket, twin) < price) MessageTipsManager.ShowMessage(LearnSkillFailed_Item, name);
            else ArenaModule.SendCGArenaAddNum();
        }
    }

    static void OpenShop()
    {
        if (CurrencySummaryPrototype.Of(currencyRow) is { shopId: [var shops, var first, ..] })
            Screens.OpenMutexUI(isCloseOthers: true, EnumUIType.ShopUI, [shops, first]);
    }
}
