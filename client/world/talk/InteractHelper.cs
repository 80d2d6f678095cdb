/// <summary>Makes the options that an NPC offers to this player.</summary>
public static class InteractHelper
{
    /// <summary>By the column Type. A feature joins with its line.</summary>
    static readonly Dictionary<int, Func<InteractConditionBase>> kinds = new()
    {
        [1] = () => new InteractConditionOpenUI(),
        [2] = () => new InteractConditionDungeon(),
        [4] = () => new InteractConditionReceiveMission(),
        [5] = () => new InteractConditionMakeContract(),
        [6] = () => new InteractConditionCommdity(),
        [7] = () => new InteractConditionFirstContract(),
        [8] = () => new InteractConditionBalance(),
        [9] = () => new InteractConditionWarGroupBoss(),
        [10] = () => new InteractConditionLevelDungeon(),
        [11] = () => new InteractConditionLookingItem(),
        [12] = () => new InteractConditionGreatWall(),
        [13] = () => new InteractConditionActivity(),
        [14] = () => new InteractConditionTeamDungeon(),
        [15] = () => new InteractConditionQuickTeam(),
        [16] = () => new InteractConditionFortress(),
        [17] = () => new InteractConditionNovitiate(),
        [18] = () => new InteractConditionChangeScene(),
        [19] = () => new InteractConditionFortressFight(),
        [20] = () => new InteractConditionActivityBoss(),
        [22] = () => new InteractConditionSceneLinkId(),
        [23] = () => new InteractConditionItemExchange(),
        [24] = () => new InteractConditionArena(),
        [25] = () => new InteractConditionSwitchSex(),
    };

    /// <param name="ids">Rows of options, in the menu's order.</param>
    public static List<InteractConditionBase> GetAvailableInteract(IEnumerable<int> ids, BaseEntity? entity) =>
        [.. ids.Select(id => Offered(id, entity, showTip: false)).OfType<InteractConditionBase>()];

    /// <summary>A row's option; none when it isn't for the player's level, or not now.</summary>
    public static InteractConditionBase? Offered(int id, BaseEntity? entity, bool showTip)
    {
        // An id without a row gives null, which GetAvailableInteract filters out, so the menu just
        // becomes one entry shorter.
        if (NpcInteractivePrototype.Of(id) is not { } row) return null;
        // The level is tested before an option is made. A menu is built with showTip off, or each
        // row outside the player's level would raise a message; running a single row directly has
        // it on. Without a player there is no tip either.
        if (EntityManager.User is not { } user || !CheckLevel(user.level, row.min_lv, row.max_lv, showTip)) return null;
        // CanInteract is asked only after CreateInteractCondition has given the option its row and
        // entity. A refusal here gives null, and this method shows no message for it.
        return CreateInteractCondition(row, entity) is { } option && option.CanInteract() ? option : null;
    }

    /// <summary>
    /// Both limits belong to the range, and the result is the same with or without a tip. For 10 to
    /// 20, level 9 is told "10" and level 21 is told "10-20".
    /// </summary>
    public static bool CheckLevel(int level, int min, int max, bool showTip)
    {
        bool fits = min <= level && level <= max;
        if (!fits && showTip)
            MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_LEVEL_NOT_ENOUGH, level < min ? $"{min}" : $"{min}-{max}");
        return fits;
    }

    public static InteractConditionBase? CreateInteractCondition(NpcInteractivePrototype row, BaseEntity? entity)
    {
        // The table holds factories, so each call makes a new option with its own row and entity.
        // A type that isn't listed, such as 3 or 21, gives null and is only logged.
        var option = kinds.GetValueOrDefault(row.Type)?.Invoke();
        if (option is null) LogCtrl.Debug($"{row.PrototypeId} {row.Type} Type Is Error  ");
        option?.Initial(row, entity);
        return option;
    }
}
