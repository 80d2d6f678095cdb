/// <summary>Lets the player choose a potion of the auto-battle. Parameter: for which slot.</summary>
public sealed class HangUpDrugListPanel : PotionListPanel
{
    HangUpManager.EnumDrugSetType _type => Param(0, HangUpManager.EnumDrugSetType.PlayerHp);

    protected override IEnumerable<PotionPrototype> Potions => SortDrugPrototypeList(HangupdrugListPrototype.GetPrototypeListByType(_type));

    protected override void Choose(PotionPrototype row) =>
        MessageController.Instance.SendNotification(NotificationNames.HANGUP_CHANGEDRUG, null, null, row.PrototypeId, _type);

    /// <summary>What he has first, and the weaker before the stronger.</summary>
    static IEnumerable<PotionPrototype> SortDrugPrototypeList(IEnumerable<PotionPrototype> rows) =>
        rows.OrderBy(static row => (row.Owned < 1, row.Item?.level ?? int.MaxValue));
}
