/// <summary>A quest that wants items follows the bag.</summary>
public sealed class MissionItems : ItemHandler
{
    public override void OnBagChanged() => MissionManager.Instance.RefreshAllPackItem();
}
