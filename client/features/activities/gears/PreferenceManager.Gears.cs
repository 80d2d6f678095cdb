/*
 * Looks up gears across the running activities and spreads news about them. Lookups go through
 * GearsOf, so they see only gears offered at the player's VIP level. The refresh methods wrap
 * RefreshLogic and put the activity's id first in the parameters, where
 * PreferenceLogicRechargeOperate.Refresh looks for it.
 */
using static EnumPreferenceRefreshIdType;

/// <summary>Questions to the activities that consist of gears, and news for them.</summary>
public sealed partial class PreferenceManager
{
    public void TempletMapInitial(IEnumerable<RechargeOperateInfoClient> gears) =>
        TempletMapInitial(gears, gear => gear.Type,
            id => new PreferenceLogicRechargeOperate(id), (logic, gear) => logic.AddDataToMap(gear));

    /// <summary>The gears that an activity offers; none if it doesn't run or has no gears.</summary>
    public List<RechargeOperateData> GearsOf(int type) =>
        (mapLogic.GetValueOrDefault(type) as PreferenceLogicRechargeOperate)?.GetAllData() ?? [];

    /// <summary>The gear of this id, else the paid one whose free gear has it.</summary>
    public RechargeOperateInfoClient? GetRechargeOperateInfoClient(int type, int id)
    {
        var gears = GearsOf(type).ConvertAll(gear => gear.TempletInfo);
        // A gear's own id wins over a free half with the same id.
        return gears.Find(gear => gear.Id == id) ?? gears.Find(gear => gear.Reward2?.Id == id);
    }

    /// <summary>
    /// Takes the last match, so it finds the highest gear reached only if gears come in rising
    /// order: with 10, 30 and 50, a plan of 40 gives 30. Null if none is reached.
    /// </summary>
    public RechargeOperateInfoClient? FindBackRewardId(int type, int plan) =>
        GearsOf(type).FindLast(gear => gear.TempletInfo.GearParam <= plan)?.TempletInfo;

    /// <summary>
    /// Leaves the activity with the one gear chosen and gives it new info. The refresh comes last
    /// and as Initial, because that makes the logic set the player's VIP level on its gears again.
    /// </summary>
    public void InitBackReward(int type, int id, RechargeOperateInfoClient info)
    {
        if (mapLogic.GetValueOrDefault(type) is not PreferenceLogicRechargeOperate logic) return;
        logic.RemoveDataNoid(id);
        logic.GetOperateData(id)?.ResetInfo(info);
        RefreshLogic(EnumOperateType.Initial, Id, [type, id]);
    }

    /// <summary>
    /// InitBackReward leaves a single gear, and that is the sign tested here.
    /// </summary>
    public bool IsBackReward(int type) => GearsOf(type).Count == 1;

    /// <summary>
    /// Activities of other kinds add nothing, as GearsOf gives an empty list for them.
    /// </summary>
    public List<RechargeOperateData> GetRechargeOperateData(Func<RechargeOperateData, bool> match) =>
        [.. mapLogic.Keys.SelectMany(GearsOf).Where(match)];

    /// <param name="id">The product that was bought.</param>
    public void RefreshRechargeCount(int id) => RefreshGears(gear => gear.TempletInfo.State3ButtonParam == id);

    public void RefreshAllRecharge() => RefreshGears(gear => gear.TempletInfo.Kind == EnumPreferenceOperateType.Recharge);

    public void RefreshProgress(int type) => RefreshLogic(EnumOperateType.RefreshAll, RechargeProgress, [type]);

    public void RefreshActivity(int id) => RefreshLogic(EnumOperateType.RefreshAll, LogicId, [id]);

    public void RefreshRow(int activity, int row) => RefreshLogic(EnumOperateType.Refresh, LogicId, [activity, row]);

    void RefreshGears(Func<RechargeOperateData, bool> match)
    {
        // Runs over a finished list, so a refresh may change the activities' gears meanwhile. Each
        // match is told separately, with its activity first and its own id second.
        foreach (var gear in GetRechargeOperateData(match)) RefreshLogic(EnumOperateType.Refresh, RechargeCount, [gear.Type, gear.Id]);
    }
}
