/// <summary>The tables that the game loads, in this order. Each is a file in assets/tables.</summary>
public static class TableNames
{
    public static readonly string[] All =
    [
        "Translate", "Message", "SysConfig", "Localization", "PkMode", "AttributeLevelGrow", "ProfessionChoice", "BasePrototype",
        "Npc", "Item", "Equip", "SceneMap", "Audio", "ViewList", "ViewType", "SetupQuality", "Identity", "Drug", "UserProtocol",
        "UILabelLanguagePrototype", "SystemOpenLimit",
    ];

    /// <summary>Those that only the test editions have.</summary>
    public static readonly string[] Testing = [];
}
