/*
 * Keeps two ladders for each skill slot: the row the group has been taught, in its Skills, and the
 * row each member has reached, in Learnt. Teaching spends the group's skill points to move the
 * first ladder on; learning spends a member's own goods and moves the second, never from a row
 * that has reached the group's level. Both follow the Next of the skill rows. AddTo turns what a
 * member has learnt into attributes while he is in a group.
 */
namespace Server;

/// <summary>Spends a group's points on what it teaches, and lets members learn that. What they know sleeps without a group.</summary>
sealed class GroupSkills : Feature
{
    const int firstRows = 2059, meritPrice = 2061, silverPrice = 2091, lessonExp = 94501, itemExp = 94502;      // settings
    const int byItem = 1, once = 2, tenTimes = 3;

    /// <summary>By slot.</summary>
    sealed class Learnt
    {
        public Dictionary<int, Progress> Slots = [];
    }

    /// <summary>
    /// The row he has reached, and the experience gathered since towards the next.
    /// </summary>
    sealed record Progress(int Row, int Exp);

    public IEnumerable<GroupSkillRow> FirstRows => Tables.Setting<int[]>(firstRows).Select(Tables.Get<GroupSkillRow>);

    WarGroups Groups => Get<WarGroups>();

    /// <summary>Spends the group's points, on the lowest skill first.</summary>
    public void TeachAll(WarGroup group, string leader)
    {
        bool hasTaught = false;
        // Stops as soon as the lowest skill has no next row or costs too much, even if a higher
        // one could still be paid for. The row is looked up anew each time, since Teach has moved
        // it on.
        while (group.Skills.Values.Select(Tables.Get<GroupSkillRow>).MinBy(row => row.Level) is { Next: > 0 } row
            && row.SkillCost <= group.SkillPoints)
        {
            Teach(group, row);
            hasTaught = true;
        }
        if (!hasTaught) return;
        Groups.Chronicle(group, Texts.GroupLogTaught, leader);
        foreach (var member in Groups.Listeners(group)) Groups.Tell(member);
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        // Progress is not erased when he leaves, so it counts again once he has a group.
        if (figure is not Player player || player.Kept<Membership>().Group == 0) return;
        foreach (var progress in player.Kept<Learnt>().Slots.Values) sums.Add(Tables.Get<GroupSkillRow>(progress.Row).Attribute);
    }

    [On]
    void Tell(Player player, ToldOfWarGroup deed)
    {
        // Covers each first row, also for a slot he has never practised and for a player without a
        // group.
        foreach (var (row, exp) in FirstRows.Select(first => ProgressOf(player, first.Slot)))
            deed.Push.AddMemberSkills(new() { SkillId = row, NowExp = exp });
        if (deed.Group is null) return;
        foreach (int row in deed.Group.Skills.Values) deed.Push.AddSkillIds(row);
    }

    [On]
    void Teach(Player player, CGAllocationSkillPointMsg wish)
    {
        var group = Groups.Own(player, GroupRight.Teach);
        Require(wish.skillDataList.Count > 0, Texts.ShopNothingChosen);
        var answer = new GCAllocationSkillPointResult { Result = 1 };
        foreach (var plan in wish.skillDataList)
        {
            Require(plan.LevelUpCount > 0 && group.Skills.ContainsKey(plan.SkillPos), Refusal.NoClick);
            int before = group.Skills[plan.SkillPos];
            for (int step = 0; step < plan.LevelUpCount; step++)
            {
                // Read again for every step, because cost and limit belong to the row reached:
                // three steps costing 10, 20 and 30 take 60 points.
                var row = Tables.Get<GroupSkillRow>(group.Skills[plan.SkillPos]);
                Require(row.Next > 0, Texts.WARGROUP_SKILL_LEVEL_MAX);
                Require(row.SkillCost <= group.SkillPoints, Texts.TooFewSkillPoints);
                Teach(group, row);
            }
            answer.AddResultData(new() { OldSkillId = before, NewSkillId = group.Skills[plan.SkillPos] });
        }
        answer.SkillPoint = group.SkillPoints;
        Groups.Chronicle(group, Texts.GroupLogTaught, player.Name);
        player.Send(answer);
        // The teacher is left out, as the answer has told him already.
        foreach (var member in Groups.Listeners(group).Where(member => member != player)) Groups.Tell(member);
    }

    /// <summary>Of ten lessons he takes as many as he may, and as he can pay without changing money.</summary>
    [On]
    void Learn(Player player, CGLevelUpSkillMsg wish)
    {
        var group = Groups.Own(player);
        // The wish only picks the slot. The row he learns from is his own progress, whatever row
        // the client names.
        int slot = Tables.Get<GroupSkillRow>(wish.SkillId).Slot, before = ProgressOf(player, slot).Row;
        Require(wish.CostType is byItem or once or tenTimes, Refusal.NoClick);
        int obstacle = Obstacle(player, group, slot);
        Require(obstacle == 0, obstacle, Tables.Get<GroupSkillRow>(before).CharLevel);
        var price = wish.CostType == byItem
            ? Goods.Item(Tables.Get<GroupSkillRow>(before).CostItem)
            : Tables.Setting<Goods>(meritPrice) + Tables.Setting<Goods>(silverPrice);
        int lessons = wish.CostType == tenTimes ? 10 : 1, taken = 0;
        // The first lesson needs no test here, as Obstacle has been asked above and Trade takes
        // the price below. Each further one needs the money for all so far and itself: with enough
        // for four, the fifth is refused and four are paid.
        do
        {
            Practise(player, slot, Tables.Setting<int>(wish.CostType == byItem ? itemExp : lessonExp));
        }
        while (++taken < lessons && Obstacle(player, group, slot) == 0 && Holds(player, price * (taken + 1)));
        player.Trade(pay: price * taken);
        var (row, exp) = ProgressOf(player, slot);
        player.Send(new GCLevelUpSkillResult { Result = 1, OldSkillId = before, NewSkillId = row, NowExp = exp });
    }

    static void Teach(WarGroup group, GroupSkillRow row)
    {
        group.SkillPoints -= row.SkillCost;
        group.Skills[row.Slot] = row.Next;
    }

    /// <summary>
    /// Reads each good as a figure in the purse, which would not fit an item. Paying by item never
    /// gets here, since it stops after one lesson.
    /// </summary>
    static bool Holds(Player player, Goods price) => price.All(good => player.Kept<Purse>()[(Stat)good.Id] >= good.Count);

    /// <summary>The message that says why he can't go on; 0 when he can.</summary>
    int Obstacle(Player player, WarGroup group, int slot)
    {
        var row = Tables.Get<GroupSkillRow>(ProgressOf(player, slot).Row);
        // Level 0 means that the group has not opened the skill. Otherwise its level is the
        // ceiling for members.
        int taught = Tables.Get<GroupSkillRow>(group.Skills[slot]).Level;
        if (taught == 0) return Texts.WARGROUP_SKILL_NOT_OPEN_CANNOT_LEARN;
        if (row.Level >= taught) return Texts.WARGROUP_USER_SKILL_MAX;
        if (player.Level < row.CharLevel) return Texts.LevelTooLow;
        // This figure is only compared with the need; the lesson does not spend it.
        return player.Kept<Purse>()[Stat.HistoryBangGong] < row.NeedHistory ? Texts.WARGROUP_HISTORY_CONTRIBUTE_NOT_ENOUGH : 0;
    }

    void Practise(Player player, int slot, int gain)
    {
        var progress = ProgressOf(player, slot);
        var row = Tables.Get<GroupSkillRow>(progress.Row);
        int exp = progress.Exp + gain;
        // What is left over carries on: at 90 of 100, a gain of 30 gives the next row with 20. One
        // lesson climbs one row at most, however large the gain.
        player.Kept<Learnt>().Slots[slot] = exp < row.Exp ? new(row.Id, exp) : new(row.Next, exp - row.Exp);
    }

    /// <summary>
    /// A slot without an entry counts as its first row with no experience. Nothing is stored until
    /// Practise writes it.
    /// </summary>
    Progress ProgressOf(Player player, int slot) =>
        player.Kept<Learnt>().Slots.GetValueOrDefault(slot) ?? new(FirstRows.First(row => row.Slot == slot).Id, 0);
}
