/// <summary>Lists the sieges that the player's war group fights in.</summary>
public sealed class FortressEnterUI : WindowUI
{
    [Child("Grid")] readonly CellList sieges = null!;

    public override void OnLoad() =>
        sieges.Show(Param<GCCanJoinFortWarResult>(0).joinInfoList, (FortressEnterItem row, JoinFortWarMsg siege) => row.Show(siege));
}
