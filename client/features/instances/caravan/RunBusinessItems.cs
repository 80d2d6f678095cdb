/// <summary>An item that names somebody of the caravan trade leads to him.</summary>
public sealed class RunBusinessItems : ItemHandler
{
    const int plainItem = 0, caravanItem = 8;

    public override bool TryUse(PackageItem item, ItemPrototype row)
    {
        if ((int)row.type != plainItem || row.typeDetail != caravanItem || row.stringParam is "") return false;
        Screens.CloseMutexUI(EnumUIType.CharacterUI);
        RunBusinessManager.FindNpc(row.stringParam);
        return true;
    }
}
