/// <summary>What a day's liveness earns once it has come so far.</summary>
public sealed class ActivityLivenessPrototype : BasePrototype
{
    public int Liveness { get; private set; }
    public GameReward? reward { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        Liveness = element.Int("liveness");
        reward = GameReward.ConvertReward(element.Text("reward"));
    }
}
