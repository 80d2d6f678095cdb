/*
 * Keeps the server's record of each god weapon by group and answers which row a weapon has
 * reached, whether it is locked and whether it can be fed. Both server messages store their
 * records through Take, which posts the change, and then run CheckRedPoint, which posts the groups
 * that can be fed now. Changes of the player's level or VIP level also run that check, because
 * locks depend on them.
 */
using static NotificationNames;

/// <summary>How far the player's god weapons have grown, which are locked, and which he can feed.</summary>
public sealed class GodWeaponModule : BaseObject, IServerMessage
{
    readonly Dictionary<int, GodWeapon> dictGodWeapon = [];

    public static GodWeaponModule Instance => ModuleManager.Instance.GetModule<GodWeaponModule>()!;

    public GodWeapon? GetServerData(int groupId) => dictGodWeapon.GetValueOrDefault(groupId);

    /// <summary>Stands for a weapon that the server hasn't told of.</summary>
    public static GodWeapon GenerateInitServerData(GodWeaponPrototype data) =>
        new() { TemplateID = data.PrototypeId, GroupID = data.Group };

    public static List<GodWeaponSkillPrototype> GetSkills(int groupId) =>
        GodWeaponSkillPrototype.All.FindAll(skill => skill.Group == groupId);

    /// <summary>
    /// The id is the weapon's current row, not its group; in updateType, 0 feeds once and 1 feeds
    /// all.
    /// </summary>
    public static void SendCGAddGodExp(int id, int itemId, int updateType) =>
        Send(new CGAddGodExp { TemplateID = id, Item = itemId, Type = updateType });

    /// <summary>Each weapon at the player's level of it, or at its first.</summary>
    public List<GodWeaponPrototype> GetGodWeaponList() =>
        GrowthPrototype.Reached(GodWeaponPrototype.All, group => GetServerData(group)?.TemplateID);

    /// <summary>None without a record.</summary>
    public GodWeaponPrototype? CurrentRow(int groupId) =>
        GetServerData(groupId) is { } record ? GodWeaponPrototype.Of(record.TemplateID) : null;

    /// <summary>
    /// The description is empty exactly when the result is true; otherwise it holds the first unmet
    /// condition that LockOf finds.
    /// </summary>
    public bool IsUnLock(GodWeaponPrototype data, out string strLockDesc)
    {
        strLockDesc = data.LockOf(GodWeaponPrototype.Of(data.UnlockId), CurrentRow);
        return strLockDesc == "";
    }

    bool CanGrow(GodWeaponPrototype row) => row.NextId != 0 && IsUnLock(row, out _);

    public override void CheckRedPoint()
    {
        // Goes through the recorded groups only, so a weapon that the server hasn't told of gets
        // no red point. One food whose cost is met is enough.
        List<int> hungry =
            [.. dictGodWeapon.Keys.Where(group => CurrentRow(group) is { } row && CanGrow(row) && row.Cost.Exists(cost => cost.IsMet))];
        Post(GOD_WEAPON_REFRESH_RED_POINT, hungry);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.GodWeapon, hungry.Count > 0);
    }

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCPushGodWeaponInfo>(handleGCPushGodWeaponInfo);
        NetManager.Instance.Register<GCAddGodExpResult>(handleGCAddGodExpResult);
    }

    protected override void OnLoad()
    {
        Listen(PLAYER_ATTRIBUTE_LEVEL_CHANGE, handleLevelUp);
        Listen(PLAYER_ATTRIBUTE_VIP_LEVEL_CHANGE, handleLevelUp);
    }

    void handleLevelUp(Notification notification) => CheckRedPoint();

    void handleGCPushGodWeaponInfo(GCPushGodWeaponInfo message)
    {
        const int complete = 0;
        // A complete list replaces the records, so weapons missing from it are forgotten; with
        // another Operate the weapons are merged into those held.
        if (message.Operate == complete) dictGodWeapon.Clear();
        // The weapon's own row is passed as the row before, so the update doesn't count as a new
        // level and no skill shines.
        foreach (var weapon in message.godWeaponsList) Take(weapon.TemplateID, weapon);
        CheckRedPoint();
    }

    void handleGCAddGodExpResult(GCAddGodExpResult message)
    {
        if (message.Result == 0 || !message.HasGodWeapon) return;
        // Here the message's TemplateID serves as the row before feeding: 101 with a weapon now at
        // 103 counts as a level gained.
        Take(message.TemplateID, message.GodWeapon);
        CheckRedPoint();
    }

    void Take(int rowBefore, GodWeapon weapon)
    {
        // Stored before the post, because listeners read the module again for the weapon's present
        // row.
        dictGodWeapon[weapon.GroupID] = weapon;
        Post(GOD_WEAPON_UPDATE_REFRESH, new GodWeaponUpdateData(rowBefore, weapon));
    }
}
