/// <summary>Something to tick in the settings of the auto-battle; its description is its label.</summary>
public sealed partial class HangUpPrototype : BasePrototype
{
    public enum SettingType { None = 0, Range = 1001, Pick = 1002, Other = 1003 }

    public enum OtherSettingType { DeathReborn = 1, DonotAttackBoss, BeatBack, AutoRevive, AutomaticallyAcceptFriendGroupInvitations }

    public static IReadOnlyList<SettingType> Kinds { get; } = [SettingType.Range, SettingType.Pick, SettingType.Other];

    public SettingType type { get; private set; }

    /// <summary>A radius, a quality of equipment, or an <see cref="OtherSettingType"/>.</summary>
    public int param { get; private set; }

    /// <summary>Ticked for a new character, by the server.</summary>
    [Column("isDefault")] public bool select { get; private set; }

    public static List<HangUpPrototype> GetProtoListByType(SettingType kind) =>
        HangUpPrototype.All.FindAll(row => row.type == kind);
}
