/// <summary>A day of the sign-in's cycle, with its reward.</summary>
public class RegisterPrototype : BasePrototype
{
    GameReward? reward;

    public GameReward? GetReward() => reward;

    protected override void OnLoadData(XmlRow element) => reward = GameReward.ConvertReward(element.Text("itemId"));
}

/// <summary>A reward for having signed in on <see cref="param"/> days.</summary>
public sealed partial class CumulativeRegisterPrototype : RegisterPrototype
{
    public int param { get; private set; }
}
