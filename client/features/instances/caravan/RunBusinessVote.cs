/// <summary>The team's vote on the contract for a leg. Only that of the first leg has a screen.</summary>
public sealed class RunBusinessVote : ITeamVote
{
    static RunBusinessManager Run => RunBusinessManager.Instance;

    public void Begin(string param)
    {
        RunBusinessManager.SetRunBusinessContract(param);
        if (Run.GetCommodityCarData()?.PathId == RunBusinessManager.GetFirstPathId())
            Screens.OpenMutexUI(EnumUIType.Panel_RunbusinessContractUI, [EnumConfirmType.RunBusiness]);
    }

    public void Fail()
    {
        Run.GetCommodityCarData()?.ClearTempPathId();
        Screens.GetUI<RunBusinessContractUI>(EnumUIType.Panel_RunbusinessContractUI)?.Fail();
        CloseScreen();
    }

    public void Complete()
    {
        Run.ContractAllAgree();
        CloseScreen();
    }

    static void CloseScreen() => Screens.CloseMutexUI(EnumUIType.Panel_RunbusinessContractUI);
}
