using Engine.UI;

/// <summary>The way out of the territory, and how the hunt for its bosses stands.</summary>
public sealed class WarGroupExitLand : BaseUI
{
    [Child("exit")] readonly Button exit = null!;
    [Child("belowFoldedFire")] readonly Node belowFoldedFire = null!;
    [Child("bossPlace")] readonly Node bossPlace = null!;
    [Child("bossInfo")] readonly Node bossInfo = null!;
    [Child("lastNum")] readonly Label lastNum = null!;
    [Child("lastTime")] readonly Label lastTime = null!;
    [Child("killNum")] readonly Label killNum = null!;

    /// <summary>What lies over the middle of the picture would cover whom he has come for.</summary>
    public static bool IsBesideRobber => EntityManager.Instance.IsBesideUser(static entity =>
    {
        const int flames = 15101;
        return entity is NPCEntity { npcPrototype.PrototypeId: not flames };
    });

    static GCPushWarGroupBossInfoMsg? Hunt => WarGroupManager.Instance.BossInfoMsg;

    public override void OnLoad()
    {
        exit.OnClick(WarGroupModule.SendExitManor);
        RefreshBossInfo();
        Repeat(1, 1, ShowBossInfo);
    }

    public override void OnUpdate(float deltaTime) => bossPlace.LocalPosition =
        Screens.GetUI<FirePanelUI>(EnumUIType.FirePanel) is { IsUnfolded: true } ? Vector3.Zero : belowFoldedFire.LocalPosition;

    public void RefreshBossInfo()
    {
        if (bossInfo is null) return;       // it is still loading, and refreshes itself then
        ShowBossInfo();
        if (Hunt is not { } hunt) return;
        lastNum.Text = $"{hunt.TotalNum - hunt.TotalKillNum}/{hunt.TotalNum}";
        killNum.Text = $"{hunt.PlayerKillNum}/{SystemPrototype.GetIntParam(SystemPrototype.WarGroupDadaoMaxNum)}";
        Countdown.Begin(lastTime, hunt.EndTime);
    }

    void ShowBossInfo() => bossInfo.Active = !IsBesideRobber
        && Hunt is { } hunt && hunt.EndTime >= TimeManager.GetTimeStamp() && hunt.TotalKillNum < hunt.TotalNum;
}
