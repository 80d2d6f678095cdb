/// <summary>Lets the player choose a potion of the auto-battle. Parameter: for which slot.</summary>
public sealed class HangUpDrugListPanel : PotionListPanel
{
    HangUpManager.EnumDrugSetType _type => Param(0, HangUpManager.EnumDrugSetType.PlayerHp);

    /// <summary>What he has first, and the weaker before the stronger.</summary>
    protected override IEnumerable<PotionPrototype> Potions =>
        HangupdrugListPrototype.GetPrototypeListByType(_type).OrderBy(static row => (row.Owned < 1, row.Item?.level ?? int.MaxValue));

    protected override void Choose(PotionPrototype row) =>
        MessageController.Instance.SendNotification(NotificationNames.HANGUP_CHANGEDRUG, null, null, row.PrototypeId, _type);
}
