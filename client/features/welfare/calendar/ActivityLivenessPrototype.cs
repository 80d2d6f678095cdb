/// <summary>What a day's liveness earns once it has come so far.</summary>
public sealed partial class ActivityLivenessPrototype : BasePrototype
{
    public int Liveness { get; private set; }
    public GameReward? reward { get; private set; }

    protected override void OnLoadData(XmlRow element) => reward = GameReward.ConvertReward(element.Text("reward"));
}
