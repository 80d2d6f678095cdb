namespace Server;

/// <summary>A player has trained a pet so many times.</summary>
public sealed record TrainedPet(int Times) : Deed;

/// <summary>Proposes changes of a pet's talents, and applies those that its master saves.</summary>
sealed class PetTraining : Feature
{
    const int price = 3012;     // setting
    const int manyTimes = 20;

    /// <summary>Also after whatever changes the pet's score, with which a proposal's is compared.</summary>
    public void TellProposal(Player player)
    {
        if (player.Kept<KeptPet>() is { Proposal: not null } pet) player.Send(Result(pet));
    }

    [On]
    void Once(Player player, CGPetTrainMsg wish) => player.Send(Result(Train(player, times: 1)));

    [On]
    void Often(Player player, CGPetTrainMore wish)
    {
        var result = Result(Train(player, manyTimes));
        var answer = new GCPetTrainMoreResult { Result = 1, FightScore = result.FightScore, PetGrow = result.PetGrow };
        foreach (var change in result.attrsList) answer.AddAttrs(change);
        player.Send(answer);
    }

    [On]
    void Save(Player player, CGPetTrainSaveMsg wish)
    {
        var pet = Pets.Own(player);
        foreach (var (talent, change) in Need(pet.Proposal, Refusal.Silent))
            pet.Trained[talent] = pet.Trained.GetValueOrDefault(talent) + change;
        pet.Proposal = null;
        Get<PetSheets>().Push(player);
        player.Send(new GCPetTrainSaveResult { Result = 1 });
    }

    KeptPet Train(Player player, int times)
    {
        var pet = Pets.Own(player);
        var values = Get<PetSheets>().Of(pet).Values;
        var talents = Tables.All<PetTalentRow>();
        Require(talents.Any(row => Room(row) > 0), Texts.PetTrainFull);
        player.Trade(pay: Tables.Setting<Goods>(price) * times);
        pet.Proposal = talents.ToDictionary(row => row.Talent, Change);
        player.Did(new TrainedPet(times));
        return pet;

        long Room(PetTalentRow row) => values[row.Cap] - values[row.Talent] - pet.Trained.GetValueOrDefault(row.Talent);

        // A full talent stays full, or all five would never be.
        long Change(PetTalentRow row)
        {
            long rolled = Enumerable.Range(0, times).Sum(_ => Dice.Roll(row.Least, row.Most));
            return Room(row) <= 0 ? 0 : Math.Clamp(rolled, -pet.Trained.GetValueOrDefault(row.Talent), Room(row));
        }
    }

    GCPetTrainResult Result(KeptPet pet)
    {
        var then = Get<PetSheets>().Of(pet, pet.Proposal);
        var result = new GCPetTrainResult { Result = 1, FightScore = then.Score, PetGrow = then.Growth };
        PetSheets.ToWire(pet.Proposal!).ForEach(change => result.AddAttrs(change));
        return result;
    }
}
