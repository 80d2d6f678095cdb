/// <summary>Asks the server for what belongs to titles and achievements.</summary>
public sealed class TitleModule : BaseObject
{
    /// <summary>Wears a title, or takes it off.</summary>
    public void SendWearGlory(int gloryId) => NetManager.Instance.Send(new CGUserGloryMsg { GloryId = gloryId });

    public void SendReceiveAchieveReward(int gloryId) => NetManager.Instance.Send(new CGAchieveReward { TemplateId = gloryId });
}
