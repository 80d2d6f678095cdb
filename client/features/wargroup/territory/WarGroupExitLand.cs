using Engine.UI;

/// <summary>The way out of the territory, and how the hunt for its bosses stands.</summary>
public sealed class WarGroupExitLand : BaseUI
{
    [Child("exit")] readonly Button exit = null!;
    [Child("bossInfo")] readonly Node bossInfo = null!;
    [Child("lastNum")] readonly Label lastNum = null!;
    [Child("lastTime")] readonly Label lastTime = null!;
    [Child("killNum")] readonly Label killNum = null!;

    public override void OnLoad()
    {
        exit.OnClick(WarGroupModule.SendExitManor);
        RefreshBossInfo();
    }

    public void RefreshBossInfo()
    {
        if (bossInfo is null) return;       // it is still loading, and refreshes itself then
        var hunt = WarGroupManager.Instance.BossInfoMsg;
        bossInfo.Active = hunt is not null && hunt.EndTime >= TimeManager.GetTimeStamp() && hunt.TotalKillNum < hunt.TotalNum;
        if (hunt is null) return;
        lastNum.Text = $"{hunt.TotalNum - hunt.TotalKillNum}/{hunt.TotalNum}";
        killNum.Text = $"{hunt.PlayerKillNum}/{SystemPrototype.GetIntParam(SystemPrototype.WarGroupDadaoMaxNum)}";
        Countdown.Begin(lastTime, hunt.EndTime, ended: () => bossInfo.Active = false);
    }
}
