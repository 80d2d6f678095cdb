/*
 * Lists the fights kept by ArenaModule and, if there is a record with a rank, fills in the
 * player's figures above them.
 */
using Engine.UI;

/// <summary>The player's last fights in the arena, the newest first, below his record.</summary>
public sealed class ArenaBattleReportUI : WindowUI
{
    [Child("self/duanwei")] readonly Label lblDuanwei = null!;
    [Child("self/shenglv")] readonly Label lblShenglv = null!;
    [Child("self/liansheng")] readonly Label lblLiansheng = null!;
    [Child("self/jifen")] readonly Label lblJifen = null!;
    [Child("self/reward")] readonly Label lblReward = null!;
    [Child("sv")] readonly CellList fights = null!;

    public override void OnLoad()
    {
        var arena = ArenaModule.Instance;
        // Numbered before being reversed, so each fight keeps its index in ReportList: of five,
        // the newest comes first with 4.
        fights.Show(arena.ReportList.Index().Reverse().ToList());
        // Without a record or a rank the labels keep their texts, but the fights are already
        // shown.
        if (arena is not { ArenaData: { } data, Rank: { } rank }) return;
        (lblDuanwei.Text, lblShenglv.Text) = (rank.Name, arena.WinRate);
        (lblLiansheng.Text, lblJifen.Text) = ($"{data.WinNum}", $"{data.Point}");
        lblReward.Text = $"{EntityManager.User?.GetIntAttribute((int)EnumAttributeType.ArenaCoin)}";
    }
}
