/// <summary>Opens a screen. The row names its number, and after a comma its parameters, with bars between them.</summary>
public sealed class InteractConditionOpenUI : InteractConditionBase
{
    const int rowAlwaysOffered = 113;

    EnumUIType? Screen => int.TryParse(InteractData.Param.FirstOrDefault(), out int number) ? (EnumUIType)number : null;

    public override bool CanInteract()
    {
        if (InteractData.PrototypeId == rowAlwaysOffered) return true;
        if (Screen is null) LogCtrl.Error("  Interact CanInteract Error  Open UI  " + InteractData.PrototypeId);
        return Screen switch
        {
            null => false,
            EnumUIType.Panel_ClimbTowerMutilUI => SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.ClimbMutilTower),
            EnumUIType.Panel_ClimbTowerUI => SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.ClimbTower),
            EnumUIType.GetIdentityPanel when InteractData.Param is [_, var whom] => IsOfferedTo(whom),
            _ => true,
        };
    }

    public override void ExcuteSomthing()
    {
        if (Screen is not { } screen) return;
        bool tower = screen == EnumUIType.Panel_ClimbTowerUI;
        object?[] parameters = !tower && InteractData.Param is [_, var given, ..] ? [.. given.Split('|')] : [];
        Screens.OpenMutexUI(isCloseOthers: tower, screen, parameters);
        CloseUI();
    }

    /// <summary>The choice of an identity is offered to those without one, or to those who want another.</summary>
    static bool IsOfferedTo(string whom)
    {
        const string without = "1", with = "2";
        if (whom is not (without or with)) LogCtrl.Error(" GetIdentityPanel Error " + whom);
        return whom == (IdentityManager.Instance.HasIdentity ? with : without);
    }
}
