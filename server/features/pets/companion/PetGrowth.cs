namespace Server;

/// <summary>Raises a pet's level with food, and its stage.</summary>
sealed class PetGrowth : Feature
{
    const int food = 206;
    const int byLevel = 1, byMastersLevel = 2, byGrowth = 3, bySkills = 4;

    [Table("PetExp")]
    sealed record LevelRow([Column("petUpExp")] long Exp);

    [On]
    void Feed(Player player, CGPetAddExp wish)
    {
        var (pet, item) = (Pets.Own(player), Tables.Get<UsableRow>(wish.ItemSid));
        Require(item is { TypeDetail: food, IntParam: > 0 }, Refusal.NoClick);
        Require(pet.Level < player.Level, Texts.PetAtMastersLevel);
        int eaten = 0;
        do
        {
            pet.Exp += item.IntParam;
            eaten++;
        }
        while (wish.IsUp == 1 && pet.Exp < NeededBy(pet) && player.CanPay(Goods.Item(item.Id, eaten + 1)));
        player.Trade(pay: Goods.Item(item.Id, eaten));
        Rise(player);
    }

    /// <summary>What was left over at its master's old level counts now.</summary>
    [On]
    void CatchUp(Player player, Levelled deed)
    {
        if (player.Kept<KeptPet>() is var pet && pet.Exp >= NeededBy(pet)) Rise(player);
    }

    long NeededBy(KeptPet pet) => Tables.Get<LevelRow>(pet.Level).Exp;

    /// <summary>As far as its experience goes, but not above its master.</summary>
    void Rise(Player player)
    {
        var pet = player.Kept<KeptPet>();
        while (pet.Level < player.Level && pet.Exp >= NeededBy(pet)) (pet.Exp, pet.Level) = (pet.Exp - NeededBy(pet), pet.Level + 1);
        Get<PetSheets>().Push(player);
        player.Send(new GCPetAddExpResult { Result = 1, Exp = pet.Exp, Level = pet.Level });
        Get<PetTraining>().TellProposal(player);
    }

    [On]
    void Advance(Player player, CGUpStageMsg wish)
    {
        var pet = Pets.Own(player);
        var stage = Tables.Get<PetStageRow>(pet.Stage);
        Require(stage.Next != 0, Texts.GrowthAtTop);
        Require(stage.Conditions.All(condition => Holds(player, pet, condition)), Texts.PetStageUnmet);
        player.Trade(pay: stage.Items + stage.Money);
        pet.Stage = stage.Next;
        Get<PetSheets>().Push(player);
        player.Send(new GCUpStageResult { Result = 1, StageLevel = pet.Stage });
        Get<PetTraining>().TellProposal(player);
    }

    bool Holds(Player master, KeptPet pet, int[] condition) => condition switch
    {
        [byLevel, var level, ..] => pet.Level >= level,
        [byMastersLevel, var level, ..] => master.Level >= level,
        [byGrowth, var growth, ..] => Get<PetSheets>().Of(pet).Growth >= growth,
        [bySkills, var count, var level] => pet.Skills.Values.Count(skill => Tables.Get<PetSkillRow>(skill).Level >= level) >= count,
        _ => true,
    };
}
