/*
 * Fills one row of the report from a fight and its index in the list, leaving out whatever the
 * fight lacks.
 */
using Engine.UI;

/// <summary>One past fight: against whom, how it ended, and what it brought.</summary>
public sealed class ArenaBattleReportItem : Component, ICell<(int Index, BattleInfo Fight)>
{
    [Child("bg")] readonly Node goBg = null!;
    [Child("name")] readonly Label lblName = null!;
    [Child("txMoney")] readonly Node txMoney = null!;
    [Child("reward")] readonly Label lblReward = null!;
    [Child("result")] readonly Label lblResult = null!;
    [Child("reward1")] readonly Label lblReward1 = null!;
    [Child("jifen")] readonly Label lblScore = null!;

    public void Show((int Index, BattleInfo Fight) entry)
    {
        const int noTitle = 1;
        var (index, fight) = entry;
        // Title ids up to 1 count as no title, and InBrackets then adds nothing; with both present
        // the name reads "[title] [profession] name".
        var title = fight.TitleId > noTitle ? HonorTitlePrototype.Of(fight.TitleId) : null;
        var profession = fight.HasCareer ? SystemPrototype.GetProfessionData(fight.Career) : null;
        lblName.Text = InBrackets(title) + InBrackets(profession) + fight.Name;
        lblResult.Text = ArenaModule.ResultText(fight);
        // The word carries the direction, as the points below are written without a sign.
        lblReward1.Text = ArenaModule.IsWon(fight) ? Lang.Arena_Gained : Lang.Arena_Cost;
        lblScore.Text = $"{fight.Point}";
        txMoney.Active = fight.rewardList.Count > 0;
        // Without a reward the number is null and the text comes out empty.
        lblReward.Text = $"{fight.rewardList.FirstOrDefault()?.Num}";
        // Every other row gets the background, by the fight's place in the list.
        goBg.Active = index % 2 == 0;
    }

    static string InBrackets(BasePrototype? row) => row is null ? "" : $"[{row.Name}] ";
}
