/// <summary>A cell on the dice board's page.</summary>
public abstract class PreferenceNodeGridEItemBase : Component
{
    public abstract void SetContent(PreferenceMonopolyGrid grid);

    protected static void CloseHelpNote() => Screens.CloseMutexUI(EnumUIType.Panel_Helpnote);
}
