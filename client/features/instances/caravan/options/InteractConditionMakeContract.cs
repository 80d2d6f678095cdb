/// <summary>Lets the captain choose how the caravan goes on.</summary>
public sealed class InteractConditionMakeContract : InteractConditionBase
{
    RunBusinessPathProtytype? nextData;

    public override bool CanInteract()
    {
        if (!RunBusinessManager.Trades(IdentityManager.GetUserPkMode()) || InteractTarget is null) return false;
        if (TeamModule.Current is null or { IsInTeam: true, IsCaptain: false }) return false;
        nextData = RunBusinessManager.Instance.GetNextPathPrototype();
        return nextData?.openLevel <= EntityManager.User?.level && RunBusinessManager.GetOpenChoices(nextData) is not [];
    }

    public override void ExcuteSomthing()
    {
        CloseUI();
        if (nextData is not null) RunBusinessSelectPathUI.Open(nextData);
    }
}
