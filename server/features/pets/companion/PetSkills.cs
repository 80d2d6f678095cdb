namespace Server;

/// <summary>Teaches a pet from books, raises its skills, and takes its casts.</summary>
sealed class PetSkills : Feature
{
    const int activeBook = 601, passiveBook = 602;

    /// <summary>Fills its open grids with what any book teaches.</summary>
    public void TeachAny(KeptPet pet)
    {
        foreach (int grid in Tables.Get<PetStageRow>(pet.Stage).Grids)
            pet.Skills.TryAdd(grid, Taught(Dice.Pick([.. Tables.All<UsableRow>().Where(book => book.TypeDetail == BookFor(grid))])));
    }

    [On]
    void Learn(Player player, CGPetLearnSkillMsg wish)
    {
        var (pet, bag, grid) = (Pets.Own(player), player.Kept<Bag>(), wish.Grid);
        var stack = Need(bag.Stacks.Find(stack => stack.Pid == wish.ItemGuid && stack.Kind == EnumBID.Item), Texts.TooFewItems);
        var book = Tables.Get<UsableRow>(stack.Id);
        Require(Tables.Get<PetStageRow>(pet.Stage).Grids.Contains(grid) && book.TypeDetail == BookFor(grid), Refusal.NoClick);
        int skill = Taught(book);
        Require(pet.Skills.GetValueOrDefault(grid) != skill, Texts.PetKnowsSkill);
        // Its own place is free for it.
        var ofItsKind = pet.Skills.Where(known => known.Key != grid && BookFor(known.Key) == book.TypeDetail);
        Require(ofItsKind.All(known => GroupOf(grid, known.Value) != GroupOf(grid, skill)), Texts.PetKnowsSkill);
        bag.Use(player, stack, 1);
        Set(player, grid, skill);
        player.Send(new GCPetLearnSkillResult { Result = 1, Grid = grid, SkillSid = skill, ItemGuid = wish.ItemGuid });
    }

    [On]
    void Raise(Player player, CGPetSkillLevelUpMsg wish)
    {
        var pet = Pets.Own(player);
        var row = Tables.Get<PetSkillRow>(pet.Skills.GetValueOrDefault(wish.Grid));
        Require(row.Next != 0, Texts.GrowthAtTop);
        Require(pet.Level >= row.NeededLevel, Texts.PetLevelTooLow, row.NeededLevel);
        player.Trade(pay: row.Price);
        Set(player, wish.Grid, row.Next);
        player.Send(new GCPetSkillLevelResult { Result = 1, Grid = wish.Grid, SkillSid = row.Next });
    }

    [On]
    void Cast(Player player, CGPetUseSkill wish)
    {
        var skills = Get<PetSheets>().Skills(Pets.Own(player));
        Require(skills.Any(known => known.Key < KeptPet.FirstPassiveGrid && known.Value == wish.SkillId), Refusal.Silent);
        var (pet, skill) = (Pet.Of(player), Tables.Get<SkillRow>(wish.SkillId));
        Require(pet.Sheet[Stat.MP] >= skill.CostMp, Refusal.Silent);
        pet.Stop();
        Get<Casts>().Accept(player, pet, skill, skill.Aim == SkillAim.Master ? player.Id : wish.MainTarget, wish.targetIdsList);
    }

    void Set(Player player, int grid, int skill)
    {
        player.Kept<KeptPet>().Skills[grid] = skill;
        Get<PetSheets>().Push(player);
        Get<PetTraining>().TellProposal(player);
    }

    static int BookFor(int grid) => grid < KeptPet.FirstPassiveGrid ? activeBook : passiveBook;

    static int Taught(UsableRow book) => book.TypeDetail == activeBook ? book.IntParam : book.BuffId;

    int GroupOf(int grid, int skill) => BookFor(grid) == activeBook ? Tables.Get<SkillRow>(skill).Group : Tables.Get<BuffRow>(skill).Group;
}
