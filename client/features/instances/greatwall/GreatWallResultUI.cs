/*
 * Presents the outcome that GreatWallModule holds at the moment of opening. OnLoad hands the
 * result to refreshUI once, and a result stored later isn't picked up. The window is also the way
 * out of the battle, because closing it tells the server that the player quits.
 */
using Engine.UI;

/// <summary>How the battle ended: the best fighter, the player's own line and what he has earned.</summary>
public sealed class GreatWallResultUI : WindowUI
{
    const int won = 1;

    [Child("win")] readonly Node goWin = null!;
    [Child("lose")] readonly Node goLose = null!;
    [Child("Texture")] readonly Picture texIcon = null!;
    [Child("rewardTitle")] readonly Node rewardTitle = null!;
    [Child("Grid")] readonly Grid gdReward = null!;
    [Child("unpaid")] readonly Node unpaid = null!;
    [Child("ok")] readonly Button btnOk = null!;
    [Child("currentMVP/content")] readonly Label lblCurrentMVP = null!;
    [Child("self/rank/Label")] readonly Label lblRank = null!;
    [Child("self/zhenying/Label")] readonly Label lblZhenying = null!;
    [Child("self/score/Label")] readonly Label lblScore = null!;
    [Child("self/kill/Label")] readonly Label lblKill = null!;
    [Child("self/dead/Label")] readonly Label lblDead = null!;

    public override void OnLoad()
    {
        btnOk.OnClick(OnCloseClicked);
        // When no result is stored, an empty one takes its place, so refreshUI never meets null.
        refreshUI(GreatWallModule.Instance.Result ?? new());
    }

    /// <summary>
    /// The ok button is bound to this override too, so leaving by it also sends the quit message.
    /// </summary>
    protected override void OnCloseClicked()
    {
        Close();
        GreatWallModule.Instance.SendQuitWar();
    }

    void refreshUI(GCGreatWallReward result)
    {
        // A player without a score gets an empty record, and its numbers and camp are drawn like
        // any other's.
        var own = result.HasScore ? result.Score : new();
        (goWin.Active, goLose.Active) = (result.Victory == won, result.Victory != won);
        lblCurrentMVP.Text = string.IsNullOrEmpty(result.Mvp) ? Lang.Nothing : result.Mvp;
        (lblRank.Text, lblZhenying.Text) = ($"{own.Ranking}", GreatWallRankItem.CampOf(own));
        (lblScore.Text, lblKill.Text, lblDead.Text) = ($"{own.Score}", $"{own.KillTimes}", $"{own.DieTimes}");
        WallCampUI.ShowEmblem(texIcon, GreatWallRankItem.IsRed(own));
        // The title and the "unpaid" note exclude each other: two items show the title, none shows
        // the note.
        rewardTitle.Active = result.itemListList.Count > 0;
        gdReward.Show(result.itemListList.Select(item => new GameReward(item.Bid, item.Sid, item.Num)));
        unpaid.Active = !result.itemListList.Any();
    }
}
