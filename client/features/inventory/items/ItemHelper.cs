/// <summary>Takes the player to the function where an item is got or used.</summary>
public static class ItemHelper
{
    const int opensScreen = 1, opensShop = 2;

    /// <param name="sysId">A row of the functions' table.</param>
    public static void JumpToOrigin(int sysId, int itemId) => JumpToOrigin(SystemOpenLimitPrototype.Of(sysId), itemId);

    public static void JumpToOrigin(SystemOpenLimitPrototype? config, int itemId)
    {
        if (config is null || !SystemOpenLimitManager.Instance.IsOpen(config, sendMsg: true)) return;
        var target = (EnumUIType)config.enumUIType;
        if (target == EnumUIType.none || Array.Exists(ItemHandler.All, handler => handler.TryJump(config, itemId))) return;
        if (config.uitype == opensShop) OpenShop(config, itemId);
        else if (config.uitype == opensScreen) OpenScreen(target, config.param, itemId);
    }

    /// <summary>Shows an item together with the functions that bring it.</summary>
    public static void ShowSources(int itemId) => Open(EnumUIType.ItemTipsWithApproachPanel, itemId);

    static void OpenShop(SystemOpenLimitPrototype config, int itemId)
    {
        var target = (EnumUIType)config.enumUIType;
        string[] parts = config.param.Split(XmlUtil.Commas);
        Screens.CloseUI(target);     // one that is open would stay on its page
        if (parts.Length == 2) Open(target, [.. parts]);
        else if (parts.Length == 5) Open(target, [.. parts, itemId]);
        else LogCtrl.Error($"商店参数配置错误，不足5 huo 2 个 SystemOpenLimitPrototype id {config.PrototypeId} ");
    }

    static void OpenScreen(EnumUIType target, string param, int itemId)
    {
        switch (target)
        {
            case EnumUIType.CharacterUI when Screens.GetUI<CharacterUI>(target) is { } open:
                if (int.TryParse(param, out int tab)) open.ChangeToggleType((EnumCharacterUIType)tab);
                break;
            case EnumUIType.GodWeaponUI: Open(target, param, itemId); break;
            default: Open(target, param); break;
        }
    }

    static void Open(EnumUIType screen, params object?[] parameters) => Screens.OpenMutexUI(screen, parameters);
}
