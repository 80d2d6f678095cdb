using Engine.UI;

/// <summary>A fort's gate on the map, with what is left of it.</summary>
public sealed class FortressGateItem : Component
{
    [Child("hp")] readonly ProgressBar PbHp = null!;

    public void Init(int npcId) =>
        this.Follow(() => PbHp.Value = FortressModule.Instance.GetGateHp(npcId), NotificationNames.FORTRESS_REFRESH_GATE_HP);
}
