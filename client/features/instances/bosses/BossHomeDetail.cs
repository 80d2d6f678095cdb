using Engine.UI;

/// <summary>What the chosen boss asks for and drops, and the way to it.</summary>
public sealed class BossHomeDetail : Component
{
    const int needsNoEntries = -1;

    [Child("lblBossName")] readonly Label lblBossName = null!;
    [Child("lblLv")] readonly Label lblBossLv = null!;
    [Child("lblFight")] readonly Label lblFight = null!;
    [Child("lblRule")] readonly Label lblRule = null!;
    [Child("lblRefresh")] readonly Label lblRefresh = null!;
    [Child("lblDrop")] readonly Label lblDrop = null!;
    [Child("drops")] readonly CellList svDrop = null!;
    [Child("lblTips")] readonly Label lblBossTips = null!;
    [Child("btnFight")] readonly Button btnFight = null!;
    [Child("cb")] readonly Toggle cbWatch = null!;

    BossHomePrototype? row;

    static BossHomeModule Module => BossHomeModule.Instance;

    public void showRight(BossHomePrototype boss)
    {
        bool isNew = boss != row;
        row = boss;
        bool isStrong = EntityManager.User?.GetIntAttribute((int)EnumAttributeType.Fighting) >= boss.Power;
        (lblBossName.Text, lblBossLv.Text) = (boss.Npc?.Name ?? "", $"LV.{boss.Npc?.Level}");
        (lblFight.Text, lblDrop.Text) = (UIUtility.GetConditionStr($"{boss.Power}", isStrong), boss.DropDesc);
        lblRefresh.Text = $"{boss.RefreshSeconds / TimeSpan.SecondsPerMinute} {TimeManager.Unit(LangStringDefine.Minute)}";
        lblRule.Text = RuleOf(boss);
        (cbWatch.Node.Active, cbWatch.Value) = (boss.IsWatch, Module.WatchBOSSId == boss.PrototypeId);
        btnFight.Node.Active = boss is { SuitsLevel: true, SuitsVip: true };
        lblBossTips.Node.Active = !btnFight.Node.Active;
        lblBossTips.Text = boss.SuitsLevel ? Lang.GodWeaponNeedsVip.With(boss.LimitVIPLevel)
            : EntityManager.User?.level > boss.LimitLevelMax ? Lang.Boss_LevelTooHigh : Lang.Boss_LevelTooLow;
        svDrop.Show<CommonIcon, List<int>>(boss.DropList, ShowDrop);
        if (isNew) svDrop.ScrollTo(0);
    }

    protected override void OnStart()
    {
        btnFight.OnClick(btnFight_Click);
        cbWatch.OnClick(cbWatch_Click);
    }

    static string RuleOf(BossHomePrototype boss)
    {
        string least = UIUtility.GetConditionStr($"{boss.LimitLevelMin}", boss.SuitsLevel);
        string level = Lang.SomeLevel.With(least);
        return boss.LimitVIPLevel < 1 ? level
            : $"{level} {Lang.VipLevel.With(UIUtility.GetConditionStr($"{boss.LimitVIPLevel}", boss.SuitsVip))}";
    }

    static void ShowDrop(CommonIcon icon, List<int> drop)
    {
        icon.Init(drop[0], drop[1], 1, 1);
        icon.ShowDrop(drop[2] == 1);
    }

    void cbWatch_Click() => BossHomeModule.SendWatchBoss(cbWatch.Value ? row?.PrototypeId ?? 0 : 0);

    void btnFight_Click()
    {
        if (row is null) return;
        if (row.IsForIdentities && !IdentityManager.Instance.HasIdentity)
            MessageTipsManager.ShowMessage(LangStringDefine.Boss_NeedsIdentity);
        else if (SceneParamManager.EquipSceneType(SceneParamManager.Instance.GetCurrentType(), row.SceneId))
            MessageTipsManager.ShowMessage(LangStringDefine.Boss_AlreadyInLair);
        else if (Module.GetBossHome(row.PrototypeId) is not { } record) return;
        else if (record.Num < 1 && row.Time != needsNoEntries) MessageTipsManager.ShowMessage(LangStringDefine.Dungeon_NoRunsLeft);
        else if (row is { TakesTickets: true, LacksItem: true }) BossHomeStage.TellLack(row);
        else Module.SendEnterBoss(row.PrototypeId);
    }
}
