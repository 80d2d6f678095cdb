using Engine.UI;

/// <summary>What a fight of the contest has come to. Who doesn't go on leaves after a few seconds.</summary>
public sealed class WargroupBattleEndUI : WindowUI
{
    const float waitSeconds = 10, retrySeconds = 100;

    [Child("fights")] readonly Label lblNum = null!;
    [Child("best")] readonly Label lblHigh = null!;
    [Child("current")] readonly Label lblCur = null!;
    [Child("total")] readonly Label lblTotal = null!;
    [Child("gdBtn")] readonly Grid gdBtn = null!;
    [Child("btnContinue")] readonly Button btnContinue = null!;
    [Child("btnLeave")] readonly Button btnExit = null!;
    [Child("btnLeave/Label")] readonly Label lblBtn = null!;

    float secondsLeft = waitSeconds;
    int secondsShown = -1;

    public override void OnLoad()
    {
        var data = Param(0, otherwise: new GCGroupFightEnd());
        int fights = WarGroupFightPanel.Activity?.GetRemainNum() ?? 0;
        lblNum.Text = $"{fights}";
        lblHigh.Text = $"{data.MaxDamge}";
        lblCur.Text = $"{data.Damage}";
        lblTotal.Text = $"{data.TodayDamage}";
        btnContinue.Node.Active = fights > 0;
        if (fights == 0) gdBtn.Node.LocalPosition += new Vector3(gdBtn.CellWidth / 2, 0, 0);     // the one button stands in the middle
        btnContinue.OnClick(WarGroupModule.SendGoOnGroupFight);
        btnExit.OnClick(WarGroupModule.SendExitGroupFight);
    }

    protected override void OnCloseClicked() => WarGroupModule.SendExitGroupFight();

    public override void OnUpdate(float deltaTime)
    {
        if ((secondsLeft -= deltaTime) <= 0)
        {
            secondsLeft += retrySeconds;
            WarGroupModule.SendExitGroupFight();
        }
        else if ((int)secondsLeft != secondsShown)
            lblBtn.Text = Lang.ContestLeaveIn.With(secondsShown = (int)secondsLeft);
    }
}
