/*
 * Lists the held quests and shows the chosen one's details. Refreshes run through ChooseMission,
 * which rebuilds the entries, settles the choice, marks it in the list and draws its story and
 * rewards. The choice lives in the static onChooseMissionId, which carries it from one refresh or
 * opening to the next and tells both buttons which quest to run. The static reward methods work
 * from a quest's row, the player's level and the round's record.
 */
using Engine.UI;
using static SharedMisssionUIData;

/// <summary>The quest window: all held quests by kind, and the story and rewards of the chosen one.</summary>
public sealed partial class MainMissionUI : WindowUI
{
    [Child("titleTemplate/moneyGrid")] readonly Grid _moneyGrid = null!;
    [Child("Content/Mission_View/Table")] readonly Table table_MissionData = null!;
    [Child("Details")] readonly Node details = null!;
    [Child("Empty")] readonly Node empty = null!;
    [Child("Name_Label")] readonly Label questName = null!;
    [Child("Title_Label")] readonly Label label_MissionName = null!;
    [Child("Describe_Label")] readonly Label label_MissionDes = null!;
    [Child("RewardGoods_Grid")] readonly Grid grid_MissionGoods = null!;
    [Child("RewardMoney_Grid")] readonly Grid grid_MissionMoney = null!;
    [Child("GoTo_Button")] readonly Button button_GoTo = null!;
    [Child("Complete_Button")] readonly Button _btnComplete = null!;

    /// <summary>
    /// Entries are carried over from one refresh to the next by quest id, so one object stands for
    /// a quest as long as it stays listed.
    /// </summary>
    List<MissionCacheData> list_MissionCacheData = [];

    /// <summary>It outlives the window, which opens on it again.</summary>
    public static int onChooseMissionId { get; private set; } = -1;

    static MissionManager Missions => MissionManager.Instance;

    /// <summary>
    /// Both ends of a band count, so one from 10 to 20 covers level 20. Where bands overlap the
    /// first in the table wins, and null means that none fits.
    /// </summary>
    public static Missionpoollevelreward? GetPoolReward(int level, EnumMissionType kind) =>
        Missionpoollevelreward.All
            .FirstOrDefault(band => band.type == kind && band.levelLower <= level && level <= band.levelMax);

    /// <summary>A round pays by the player's level, and more for its last quest.</summary>
    public static List<GameReward>? GetListReward(MissionPrototype row)
    {
        // Kinds up to Side pay by race; those after it take the band for the player's level. In a
        // round of ten, stage 3 pays the ordinary reward and stage 10 the special one. Null comes
        // back without a fitting band, or when the quest isn't held and so has no stage.
        if (row.type <= EnumMissionType.Side) return row.GetRaceRewards();
        if (GetPoolReward(EntityManager.User?.level ?? 0, row.type) is not { } band) return null;
        if (Missions.GetMissionInfo(row.PrototypeId)?.TaskInformation is not { } record) return null;
        return GameReward.ConvertRewards(record.Stage < record.Total ? band.ordinary : band.special);
    }

    /// <summary>
    /// Puts together all that a quest pays: experience, skill experience, money, exclusive rewards,
    /// then those by race or round. Zero experience is left out, money counts only as a pair of
    /// currency and amount, and a missing list adds nothing.
    /// </summary>
    public static List<GameReward> GetMissionReward(MissionPrototype row)
    {
        List<GameReward> rewards = [];
        if (row.rewardExp != 0) rewards.Add(new((int)EnumBID.Player, (int)EnumAttributeType.Exp, row.rewardExp));
        if (row.skillExp != 0) rewards.Add(new((int)EnumBID.Player, (int)EnumAttributeType.SkillExp, row.skillExp));
        if (row.rewardMoney is [var currency, var amount]) rewards.Add(new((int)EnumBID.Money, currency, amount));
        return [.. rewards, .. row.GetExclusiveRewards() ?? [], .. GetListReward(row) ?? []];
    }

    public override void OnLoad()
    {
        button_GoTo.OnClick(() =>
        {
            // Run still knows the quest after closing, because its id is static. The other button
            // leaves the window open.
            Close();
            Run();
        });
        _btnComplete.OnClick(Run);
        this.Listen(NotificationNames.MISSION_NOTIFY, OnMissionChanged);
        // Content that is no number becomes -1, which matches no listed quest and so leads to the
        // first one.
        this.Listen(NotificationNames.MISSION_CHOOSE, notification => ChooseMission(notification.Content as int? ?? -1));
        this.Follow(() => ChooseMission(onChooseMissionId),
            NotificationNames.MISSION_UPDATENOTIFY, NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE);
        CharacterHelp.Instance.SetMoneyItems(_moneyGrid, UIType);
    }

    /// <summary>Shows all anew; the first quest is chosen when that one isn't held.</summary>
    public void ChooseMission(int missionId)
    {
        var held = Missions.GetMissionDic().Values.Where(quest => quest.ServerStatus != MissionStatusType.None);
        // Must come before the search below, which looks through the list that this call builds.
        OnInitMission(held.InOrder().Select(quest => quest.TaskInformation));
        var chosen = GetMissionCacheData(missionId) ?? list_MissionCacheData.FirstOrDefault();
        // The quest really shown is stored, not the one asked for; with an empty list it is -1.
        onChooseMissionId = chosen?.missionData.TaskID ?? -1;
        foreach (var entry in list_MissionCacheData) entry.mainMission_Cell?.Toggle(entry == chosen);
        (details.Active, empty.Active) = (chosen is not null, chosen is null);
        if (chosen is not null) ShowDetails(chosen);
    }

    /// <summary>Lists these quests; an entry that is there already takes the new record.</summary>
    public void OnInitMission(IEnumerable<TaskInfor> records)
    {
        // EntryFor searches the old list while the new one is being filled; the field changes only
        // when that is complete. Clearing it beforehand would lose the entries to be reused.
        // Quests without a row give null and are dropped here.
        list_MissionCacheData = [.. records.Select(EntryFor).OfType<MissionCacheData>()];
        // Groups come in the order of their first entry, so the sorting done by the caller also
        // orders the kinds.
        table_MissionData.Show(list_MissionCacheData.GroupBy(entry => entry.table_mission.type));
    }

    public MissionCacheData? GetMissionCacheData(int missionId) =>
        list_MissionCacheData.Find(entry => entry.missionData.TaskID == missionId);

    MissionCacheData? EntryFor(TaskInfor record)
    {
        var listed = GetMissionCacheData(record.TaskID);
        listed?.Equal(record);
        return listed ?? (MissionPrototype.Of(record.TaskID) is { } row ? new(record, row) : null);
    }

    static void Run() => Missions.AutoExecuteMission(onChooseMissionId, tranShowTip: true);

    /// <summary>
    /// When the server reports a quest that follows on another, the choice moves to it. Any other
    /// change redraws the list with the present choice.
    /// </summary>
    void OnMissionChanged(Notification notification) => ChooseMission(
        notification.Content is GCTaskInforBack { Type: (int)MissionUpdate.Followed, TaskInfors: { } next }
            ? next.TaskID : onChooseMissionId);

    void ShowDetails(MissionCacheData quest)
    {
        var row = quest.table_mission;
        questName.Text = GetTable_Mission(row, TableField.Name);
        label_MissionName.Text = GetTable_Mission(row, TableField.Explain);
        label_MissionDes.Text = GetTable_Mission(row, TableField.Desc);
        (button_GoTo.Node.Active, _btnComplete.Node.Active) = (!quest.IsComplete, quest.IsComplete);
        // Splits the rewards in two: items and equipment under true, money and experience under
        // false. A lookup gives an empty sequence for a missing key, so a quest without goods
        // simply fills no cells.
        var rewards = GetMissionReward(row).ToLookup(reward => (EnumBID)reward.Type is EnumBID.Item or EnumBID.Equip);
        grid_MissionGoods.Show(rewards[true]);
        grid_MissionMoney.Show(rewards[false]);
    }
}
