/// <summary>The tables that the game loads, in this order. Each is a file in assets/tables.</summary>
public static class TableNames
{
    public static readonly string[] All =
    [
        "Translate", "Message", "SysConfig", "Localization", "PkMode", "ProfessionChoice", "BasePrototype", "Npc", "Item",
        "Equip", "SceneMap", "Audio", "SetupQuality", "Identity", "Drug", "UserProtocol", "AttributeLevelGrow",
        "ViewList", "ViewType", "UILabelLanguagePrototype",
    ];

    /// <summary>Those that only the test editions have.</summary>
    public static readonly string[] Testing = [];
}
