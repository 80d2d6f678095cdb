namespace Server;

/// <summary>Teaches skills and raises them, lays out the bar, and lets a player choose his qigong.</summary>
sealed class Lessons : Feature
{
    const int done = 1;
    const int changeCost = 3005;        // a setting

    /// <param name="Learners">The professions that may take it up.</param>
    [Table("QiGong")]
    sealed record QigongRow(int Id, int RoleLevel, int[] Learners)
    {
        public bool IsOpenTo(Player player) => player.Level >= RoleLevel && Learners.Contains(player.Role.Profession);
    }

    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        if (figure is Player player) record.QigongType = player.Kept<SkillBook>().Qigong;
    }

    /// <summary>The first level is free.</summary>
    [On]
    void Begin(Player player, CGGetNewSkill wish)
    {
        var (book, step) = (player.Kept<SkillBook>(), Tables.Get<LearnRow>(wish.SkillId));
        var skill = Tables.Get<SkillRow>(step.Id);
        Require(step.Level == 1 && (step.Profession == player.Role.Profession || step.Profession == book.Qigong), Refusal.NoClick);
        Require(Get<SkillBooks>().Of(player).All(known => known.Group != skill.Group), Refusal.Silent);       // a double click asks twice
        Require(player.Level >= step.NeedRoleLevel, Texts.LearnSkillFailed_Level, step.NeedRoleLevel);
        player.Send(new GCGetNewSkillResult { Result = done, SkillInfo = Get<SkillBooks>().Learn(player, skill) });
    }

    [On]
    void Raise(Player player, CGLearnSkill wish)
    {
        var (slots, step) = (player.Kept<SkillBook>().Slots, Tables.Get<LearnRow>(wish.SkillID));
        Require(slots.Remove(step.Id, out int slot), Refusal.Silent);
        Require(step.NextLevel > 0, Texts.LearnSkillLevelMax);
        Require(player.Level >= step.NeedRoleLevel, Texts.LearnSkillFailed_Level, step.NeedRoleLevel);
        player.Trade(pay: Goods.Money(Stat.SkillExp, step.CostExp) + step.CostMoney + step.CostItem);
        slots[step.NextLevel] = slot;
        player.Send(new GCLearnSkillResult { Result = done, OldSkillID = step.Id, SkillID = step.NextLevel });
        player.Did(new SkillRaised());
    }

    /// <summary>What lay in the slot goes to where the skill comes from, which may be off the bar.</summary>
    [On]
    void Place(Player player, CGSkillSet wish)
    {
        var slots = player.Kept<SkillBook>().Slots;
        Require(slots.TryGetValue(wish.SkillId, out int from) && Tables.Get<SkillRow>(wish.SkillId).Kind != SkillKind.Passive,
            Refusal.NoClick);
        Require(wish.Position >= 1 && wish.Position <= Get<SkillBooks>().OpenSlots(player), Refusal.NoClick);
        Require(wish.Position != from, Refusal.Silent);
        int displaced = slots.FirstOrDefault(entry => entry.Value == wish.Position).Key;
        slots[wish.SkillId] = wish.Position;
        if (displaced > 0) slots[displaced] = from;

        var moved = new GCSkillSetResult { Result = done };
        moved.AddSkillInfos(new() { SkillId = wish.SkillId, Postion = wish.Position });
        if (displaced > 0 || from != SkillBook.OffTheBar) moved.AddSkillInfos(new() { SkillId = displaced, Postion = from });
        player.Send(moved);
    }

    [On]
    void Choose(Player player, CGLearnQigong wish)
    {
        var (book, qigong) = (player.Kept<SkillBook>(), Tables.Get<QigongRow>(wish.Type));
        Require(qigong.IsOpenTo(player), Refusal.NoClick);
        Require(book.Qigong != qigong.Id, Refusal.Silent);
        if (book.Qigong != 0) player.Trade(pay: Tables.Setting<Goods>(changeCost));
        TurnTo(player, qigong.Id);
        player.Show(new GCFreashPlayerAttr { CharInfo = new() { ObjId = player.Id, QigongType = qigong.Id } });
        player.Send(new GCLearnQigongResult { Result = done, Type = qigong.Id });
    }

    /// <summary>Residents show the qigongs about; a real player has the choice before him.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        var open = Tables.All<QigongRow>().Where(qigong => qigong.IsOpenTo(player)).ToList();
        if (player.IsResident && open.Count > 0) TurnTo(player, open[(int)(player.Id % open.Count)].Id);
    }

    /// <summary>The skills of the qigong that he leaves rest, and are his again at their level when he comes back to it.</summary>
    void TurnTo(Player player, int qigong)
    {
        var book = player.Kept<SkillBook>();
        foreach (int id in Belonging(book.Slots.Keys, book.Qigong))
        {
            book.Slots.Remove(id);
            book.Resting.Add(id);
        }
        book.Qigong = qigong;
        Get<SkillBooks>().Tell(player);     // only the whole list takes skills from a client
        foreach (int id in Belonging(book.Resting, qigong))
        {
            book.Resting.Remove(id);
            player.Send(new GCAddSkill { Info = Get<SkillBooks>().Learn(player, Tables.Get<SkillRow>(id)) });
        }
    }

    int[] Belonging(IEnumerable<int> skills, int qigong) => [.. skills.Where(id => Tables.Find<LearnRow>(id)?.Profession == qigong)];
}

/// <summary>A player has raised a skill by one level.</summary>
public sealed record SkillRaised : Deed;
