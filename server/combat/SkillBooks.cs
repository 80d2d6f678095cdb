namespace Server;

/// <summary>What the step from one level of a skill to the next takes.</summary>
[Table("SkillLearn")]
public sealed record LearnRow(
    int Id, int Profession, int Pos, int Level, int NextLevel, int NeedRoleLevel, int CostExp, Goods CostMoney, Goods CostItem);

/// <summary>The skills that a character has learnt. The chain of his profession he has without.</summary>
public sealed class SkillBook
{
    public const int OffTheBar = -1;

    /// <summary>By the row of the skill's level: its slot on the bar, from 1.</summary>
    public Dictionary<int, int> Slots { get; } = [];

    /// <summary>0 while he has chosen none.</summary>
    public int Qigong { get; set; }

    /// <summary>What he has learnt of qigongs that he has left.</summary>
    public List<int> Resting { get; } = [];
}

/// <summary>Knows which skills a figure has, tells players theirs, and adds what the passive ones give.</summary>
public sealed class SkillBooks : Feature
{
    const int slotLevels = 3047;        // a setting

    [Table("ProfessionChoice")]
    sealed record CareerRow(int NormalSkill);

    [Table("Npc")]
    sealed record MonsterRow(int[] Skills);

    /// <summary>Each names skills that a player may cast for now without having learnt them.</summary>
    public List<Func<Player, IEnumerable<int>>> Lenders { get; } = [];

    /// <summary>Normal attacks first.</summary>
    public IEnumerable<SkillRow> Of(Figure figure) => figure switch
    {
        Player player => Chain(player).Concat(Rows(player.Kept<SkillBook>().Slots.Keys.Union(Lenders.SelectMany(lent => lent(player))))),
        Npc npc => Rows(Tables.Get<MonsterRow>(npc.Row.Id).Skills),
        _ => [],
    };

    /// <summary>Adds a skill, in the first slot that is open and empty if it is one to cast.</summary>
    public SkillInfo Learn(Player player, SkillRow skill)
    {
        var slots = player.Kept<SkillBook>().Slots;
        int open = skill.Kind == SkillKind.Passive ? 0 : OpenSlots(player);
        slots[skill.Id] = Enumerable.Range(1, open).Except(slots.Values).FirstOrDefault(SkillBook.OffTheBar);
        return new() { SkillId = skill.Id, Postion = slots[skill.Id] };
    }

    public int OpenSlots(Player player) => Tables.Setting<int[]>(slotLevels).Count(level => level <= player.Level);

    [Tells(Arrival.Skills)]
    public void Tell(Player player)
    {
        const int normalAttack = 0;
        var all = new GCLoginPushSkills { Type = player.Kept<SkillBook>().Qigong };
        foreach (var (step, blow) in Chain(player).Index())
            all.AddSkillInfo(new() { SkillId = blow.Id, Postion = step == 0 ? normalAttack : SkillBook.OffTheBar });
        foreach (var (id, slot) in player.Kept<SkillBook>().Slots) all.AddSkillInfo(new() { SkillId = id, Postion = slot });
        player.Send(all);
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (var skill in Rows(player.Kept<SkillBook>().Slots.Keys))
        {
            sums.Add(skill.Gains);
            sums.Add(Stat.Fighting, skill.Power);
        }
    }

    /// <summary>Also for characters from before there were skills.</summary>
    [On]
    void Begin(Player player, LoggedIn deed)
    {
        if (player.Kept<SkillBook>().Slots.Count == 0) LearnAll(player, level: 1, raised: false);
    }

    /// <summary>With experience to spend, but not so much that he is told it is full.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        LearnAll(player, deed.Level, raised: true);
        player.Trade(get: Goods.Money(Stat.SkillExp, Get<Levels>().RowOf(player).MaxSkillExp * 3 / 4));
    }

    /// <summary>A slot that opens takes a skill that has waited for one. Some open for a new skill of his profession.</summary>
    [On]
    void Fill(Player player, Levelled deed)
    {
        var lessons = Tables.All<LearnRow>().Where(row => row.Profession == player.Role.Profession && row.Level == 1);
        var opening = Tables.Setting<int[]>(slotLevels).Except(lessons.Select(row => row.NeedRoleLevel));
        if (!opening.Any(level => deed.From < level && level <= deed.To)) return;
        var slots = player.Kept<SkillBook>().Slots;
        foreach (var skill in Rows([.. slots.Keys.Where(id => slots[id] == SkillBook.OffTheBar)]))
            if (Learn(player, skill) is { Postion: > 0 } placed) player.Send(new GCAddSkill { Info = placed });
    }

    /// <summary>Each skill becomes the new profession's of the same place and level. A qigong stays behind, and rests.</summary>
    [On]
    void Exchange(Player player, ChangedProfession deed)
    {
        var book = player.Kept<SkillBook>();
        var others = Tables.All<LearnRow>().Where(row => row.Profession == player.Role.Profession).ToList();
        foreach (var (id, slot) in book.Slots.ToList())
        {
            book.Slots.Remove(id);
            if (Tables.Find<LearnRow>(id) is not { } old) continue;
            if (old.Profession != deed.From) book.Resting.Add(id);
            else if (others.FindLast(row => row.Pos == old.Pos && row.Level <= old.Level) is { } other) book.Slots[other.Id] = slot;
        }
        book.Qigong = 0;
    }

    /// <param name="raised">Each one step short of what the level allows, so that something is left to learn.</param>
    void LearnAll(Player player, int level, bool raised)
    {
        int profession = player.Role.Profession;
        foreach (var first in Tables.All<LearnRow>()
            .Where(row => row.Profession == profession && row.Level == 1 && row.NeedRoleLevel <= level))
        {
            var row = first;
            while (raised && Tables.Find<LearnRow>(row.NextLevel) is { NextLevel: > 0 } next && next.NeedRoleLevel <= level) row = next;
            Learn(player, Tables.Get<SkillRow>(row.Id));
        }
    }

    IEnumerable<SkillRow> Chain(Player player)
    {
        int first = Tables.Get<CareerRow>(player.Role.Career).NormalSkill;
        for (var blow = Tables.Find<SkillRow>(first); blow is not null; blow = Tables.Find<SkillRow>(blow.NextSkill))
        {
            yield return blow;
            if (blow.NextSkill == first) break;
        }
    }

    IEnumerable<SkillRow> Rows(IEnumerable<int> ids) => ids.Select(Tables.Find<SkillRow>).OfType<SkillRow>();
}
