using Engine.UI;

/// <summary>Everybody's score on the wall, in the server's order, and the way out. Parameter: the server's list.</summary>
public sealed class GreatWallDescUI : WindowUI
{
    [Child("shenfen")] readonly Label lblShenfen = null!;
    [Child("ownRank")] readonly Label lblRank = null!;
    [Child("quit")] readonly Button btnQuit = null!;
    [Child("sv")] readonly CellList sv = null!;

    public override void OnLoad()
    {
        var data = Param(0, new GCGreatWallViewScore());
        lblShenfen.Text = Lang.GreatWall_HeadCounts.With(data.CampRedNum, data.CampBlueNum);
        lblRank.Text = Lang.GreatWall_OwnPlace.With(data.SelfRanking);
        sv.Show(data.playerScoreInfoList);
        btnQuit.OnClick(() => GreatWallModule.Instance.AskToQuit(Close));
    }
}
