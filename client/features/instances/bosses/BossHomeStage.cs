using Engine.UI;

/// <summary>The chosen boss's figure, and below it the entries that are left or the ticket that it takes.</summary>
public sealed class BossHomeStage : Component
{
    [Child("3dRoleParent")] readonly ModelView figureView = null!;
    [Child("btnInfo")] readonly Button btnInfo = null!;
    [Child("numObject")] readonly Node numObject = null!;
    [Child("numObject/btnAdd")] readonly Button btnAdd = null!;
    [Child("numObject/count")] readonly Label lblCount = null!;
    [Child("itemObject")] readonly Node itemObject = null!;
    [Child("cost")] readonly Node cost = null!;
    [Child("cost/needed")] readonly Label lblNum = null!;
    [Child("cost/Money")] readonly CommonIcon txMoney = null!;

    BossHomePrototype? row;
    float? floor;

    public static void TellLack(BossHomePrototype boss)
    {
        if (Utilities.GetItemDataInfo(boss.AddNumItem[0], boss.AddNumItem[1], 1) is { } item)
            MessageTipsManager.ShowMessage(LangStringDefine.LearnSkillFailed_Item,
                SystemPrototype.GetColorStringByQuality(item.Quality, item.Name));
    }

    public void showLeft(BossHomePrototype boss)
    {
        const float perCent = 100;
        row = boss;
        var stand = figureView.stand;
        floor ??= stand.LocalPosition.Y;
        stand.LocalPosition = stand.LocalPosition with { Y = floor.Value + boss.Height };
        if (boss.Npc is { } npc) figureView.Show(npc.ModelName)?.LocalScale = boss.Scale / perCent;
        cost.Active = boss.AddNumItem is not [];
        (numObject.Active, itemObject.Active) = (cost.Active && !boss.TakesTickets, cost.Active && boss.TakesTickets);
        if (cost.Active) txMoney.Init(boss.AddNumItem[0], boss.AddNumItem[1], 1, 1);
        ShowEntries();
    }

    public void ShowEntries()
    {
        if (row is not { AddNumItem: [_, _, var count] }) return;
        lblNum.Text = UIUtility.GetConditionStr($"×{count}", !row.LacksItem);
        lblCount.Text = $"{BossHomeModule.Instance.GetBossHome(row.PrototypeId)?.Num ?? 0}/{row.Time}";
    }

    protected override void OnStart()
    {
        btnAdd.OnClick(btnAdd_Click);
        btnInfo.OnClick(btnInfo_Click);
    }

    void btnInfo_Click()
    {
        if (row is { IsForIdentities: true }) CharacterHelp.ShowHelpNote(Lang.Boss_IdentityRulesTitle, Lang.Boss_IdentityRules);
        else CharacterHelp.ShowHelpNote(Lang.Boss_RulesTitle, Lang.Boss_Rules);
    }

    void btnAdd_Click()
    {
        if (row is not { TakesTickets: false } || BossHomeModule.Instance.GetBossHome(row.PrototypeId) is not { } record) return;
        if (record.Num >= row.Time) MessageTipsManager.ShowMessage(LangStringDefine.Boss_AllAttempts);
        else if (row.LacksItem) TellLack(row);
        else BossHomeModule.SendExchangeNum(row.PrototypeId);
    }
}
