/// <summary>Opens the exchange of goods that the row names.</summary>
public sealed class InteractConditionItemExchange : InteractConditionBase
{
    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        if (Number is { } exchange) Screens.OpenMutexUI(EnumUIType.Panel_ItemExchangeUI, [exchange]);
        CloseUI();
    }
}
