using Engine.UI;

/// <summary>A fort's gate on the map, with what is left of it.</summary>
public sealed class FortressGateItem : Component
{
    [Child("hp")] readonly ProgressBar PbHp = null!;

    /// <summary>A padlock, until the gate falls.</summary>
    [Child("shut")] readonly Node shut = null!;

    public void Init(int npcId) =>
        this.Follow(() => Show(FortressModule.Instance.GetGateHp(npcId)), NotificationNames.FORTRESS_REFRESH_GATE_HP);

    void Show(float left) => (PbHp.Value, shut.Active) = (left, left > 0);
}
