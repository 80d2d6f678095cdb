/// <summary>Sells the load: the captain that of his caravan, a robber his own.</summary>
public sealed class InteractConditionBalance : InteractConditionBase
{
    public override bool CanInteract()
    {
        bool decides =
            TeamModule.Current is not { IsInTeam: true, IsCaptain: false } || IdentityManager.IsPkMode((int)EnumIdentityType.Robber);
        return decides && RunBusinessManager.Instance.HasCommodity();
    }

    public override void ExcuteSomthing()
    {
        RunBusinessManager.Instance.InteractBalance(Number ?? 0);
        CloseUI();
    }
}
