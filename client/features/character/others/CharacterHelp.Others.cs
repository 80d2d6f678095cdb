/// <summary>Looking at another player.</summary>
public sealed partial class CharacterHelp
{
    public static void OpenOtherCharacter(GCViewOtherPlayerResult? result)
    {
        // The pattern fails for a null result as well as for one without character data; both are
        // logged and open no window.
        if (result is not { HasCharacterObjs: true }) LogCtrl.Error("  OpenOtherCharacter Info Is Null ");
        else Screens.OpenMutexUI(EnumUIType.Panel_CharacterOtherUI, [result]);
    }
}
