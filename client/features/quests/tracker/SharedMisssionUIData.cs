/// <summary>The words about a quest that the tracker and the window share.</summary>
public static class SharedMisssionUIData
{
    /// <summary>The values of a row's completeType that have a counter.</summary>
    const int kills = 1, dungeon = 2, gathering = 3, use = 4, level = 7, camps = 8, items = 12;

    /// <summary>A quest's row has only the first four.</summary>
    public enum TableField { Name, Desc, TypeName, Explain, Info, Param, Words, Source, QualityName, GroupName, DivisionName }

    public static string GetTable_Mission(MissionPrototype? row, TableField field)
    {
        if (row is null) return "";
        switch (field)
        {
            case TableField.Name: return row.Name;
            case TableField.Desc: return row.des;
            case TableField.TypeName: return row.notCompleteTarget;
            case TableField.Explain: return row.completeTarget;
            default:
                LogCtrl.Error($"The quest {row.PrototypeId} has no text {field}.");
                return "";
        }
    }

    /// <summary>For players; <see cref="MissionManager.GetMissionTypeName"/> is for sorting.</summary>
    public static string GetMissionTypeName(EnumMissionType type) =>
        LangStringDefine.GetString(LangStringDefine.Mission_Type_Name + (int)type);

    /// <summary>The held quests as lists show them: by kind, and within a kind as they came.</summary>
    public static IEnumerable<MissionInfo> InOrder(this IEnumerable<MissionInfo> quests) =>
        quests.OrderBy(quest => MissionManager.GetMissionTypeName(quest.table_Mission.type), StringComparer.Ordinal);

    /// <summary>What is to be done now, and how much of it is done.</summary>
    public static string GetMissionTarget(MissionInfo? quest) =>
        MissionBaseLogic.MissionIsAvailable(quest) ? GetMissionTarget(quest.table_Mission, quest.TaskInformation) : "";

    public static string GetMissionTarget(MissionPrototype row, TaskInfor record)
    {
        if (row.completeParams is not [var first, ..]) return "";
        if (MissionManager.Instance.GetMissionInfo(row.PrototypeId)?.GetMissionStatus() == MissionStatusType.Complete)
            return row.completeTarget;
        return row.notCompleteTarget + (row.completeType, first.Split(',')) switch
        {
            (kills, [_, var goal, ..]) => Count(goal),
            (dungeon, [_, _, _, var goal, ..]) => " " + Count(goal),
            (gathering, [_, var goal, _, _, ..]) => Count(goal),
            (use, [_, _, var goal, ..]) => Count(goal),
            (level, [var goal, ..]) => Count(goal),
            (camps, [.., var goal]) => " " + Count(goal),
            (items, _) when ModuleHelper.packageModule is { } bag && GameReward.ConvertReward(first) is { } wanted =>
                $"({bag.GetItemNum(wanted.Type, wanted.ID)}/{wanted.Count})",
            _ => "",
        };

        string Count(string goal) => $"({record.Num} / {goal})";
    }
}
