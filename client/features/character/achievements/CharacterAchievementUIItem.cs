/// <summary>An achievement: how far the player is with it, and the button that claims its reward.</summary>
public sealed class CharacterAchievementUIItem : GloryRow
{
    [Child("receiveBtn")] readonly Node receive = null!;

    protected override void ShowState(GloryPrototypeGroup.GloryData data, int reached)
    {
        var row = data.config;
        (receive.Active, progress.Node.Active) = (data.CanClaim, !data.CanClaim);
        progress.Text = data.obtain ? Lang.Achievement_Claimed : row.ShowProgressDesc ? $"{reached}/{row.MaxProgress}" : "0/1";
        this.ShowRedPoint(data.CanClaim);
        receive.OnClick(() => TitleModule.SendReceiveAchieveReward(row.PrototypeId));
    }
}
