/// <summary>Keeps the potions at hand, and those of the auto-battle, in step with the bag, which at login comes after them.</summary>
public sealed class PotionItems : ItemHandler
{
    public override void OnBagChanged()
    {
        UseDrugManager.Instance.Refresh();
        HangUpManager.Instance.CheckRedPoint();
    }
}
