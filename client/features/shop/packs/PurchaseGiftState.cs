/// <summary>What the window of the gift packs and their button are told to do.</summary>
public enum PurchaseGiftState { RefreshAll, RefreshAllAndOpen, CloseUI }
