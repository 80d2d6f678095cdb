/*
 * Fills one row of the score list from a fighter's record. Show sets all labels and both marks on
 * each call, so a row reused for another fighter keeps nothing of the last one. The result window
 * also calls IsRed and CampOf, so the camp number is read the same way in both places.
 */
using Engine.UI;

/// <summary>One fighter's line in the score list.</summary>
public sealed class GreatWallRankItem : Component, ICell<GreatWallPlayerScoreInfo>
{
    [Child("rank")] readonly Label LblRank = null!;
    [Child("level")] readonly Label LblLv = null!;
    [Child("name")] readonly Label LblName = null!;
    [Child("zhenying")] readonly Label LblZhenying = null!;
    [Child("job")] readonly Label LblJob = null!;
    [Child("score")] readonly Label LblScore = null!;
    [Child("kill")] readonly Label LblKill = null!;
    [Child("dead")] readonly Label LblDead = null!;
    [Child("red")] readonly Sprite SpBg = null!;
    [Child("own")] readonly Node ownMark = null!;

    /// <summary>
    /// Any camp number other than Red's counts as blue, for the name as well as for the background.
    /// </summary>
    public static bool IsRed(GreatWallPlayerScoreInfo data) => data.Camp == (int)EnumGreatWallCampType.Red;

    public static string CampOf(GreatWallPlayerScoreInfo data) =>
        (IsRed(data) ? Lang.GreatWall_Red : Lang.GreatWall_Blue);

    public void Show(GreatWallPlayerScoreInfo data)
    {
        (LblRank.Text, LblLv.Text, LblName.Text) = ($"{data.Ranking}", $"{data.Level}", data.PlayerName);
        (LblScore.Text, LblKill.Text, LblDead.Text) = ($"{data.Score}", $"{data.KillTimes}", $"{data.DieTimes}");
        (LblJob.Text, LblZhenying.Text) = (Utilities.GetProfessionString((EnumProfession)data.Profession), CampOf(data));
        (SpBg.Node.Active, ownMark.Active) = (IsRed(data), data.PlayerId == EntityManager.UserId);
    }
}
