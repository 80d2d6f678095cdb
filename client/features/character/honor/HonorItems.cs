/// <summary>Lights the red point of the next rank when its tokens have come together.</summary>
public sealed class HonorItems : ItemHandler
{
    public override void OnBagChanged() => TitleManager.Instance.CheckRedPoint();
}
