namespace Server;

/// <summary>Gives a character his pet, and names it and changes its form as he wishes.</summary>
sealed class Pets : Feature
{
    const int function = 15, widestName = 16;

    [Table("Resident")]
    sealed record KeeperRow([Column("pet")] int Form);

    /// <summary>Refuses who has none yet.</summary>
    public static KeptPet Own(Player player) => Need(player.Kept<KeptPet>() is { Form: not 0 } pet ? pet : null, Refusal.NoClick);

    [Tells(Arrival.Pets)]
    void Tell(Player player)
    {
        if (!Get<Functions>().IsOpen(player, function)) return;
        Adopt(player, PetFormRow.First);
        TellAll(player);
        Get<PetOutings>().Bring(player);        // only now does his client know it for his own
    }

    [On]
    void Ask(Player player, CGGetPetInfoMsg wish)
    {
        Get<Functions>().RequireOpen(player, function);
        Adopt(player, PetFormRow.First);
        TellAll(player);
    }

    void TellAll(Player player)
    {
        player.Send(new GCPetInfoBack { PetInfos = Get<PetSheets>().Record(player) });
        Get<PetTraining>().TellProposal(player);
    }

    [On]
    void Reach(Player player, Levelled deed)
    {
        if (player is { IsResident: false, Place: not null } && player.Kept<KeptPet>().Form == 0) Tell(player);
    }

    [On]
    void Season(Player player, Seasoned deed)
    {
        if (!player.IsResident && Get<Functions>().IsOpen(player, function)) Adopt(player, PetFormRow.First);
    }

    /// <summary>A resident whose row names a form has such a pet at his side, with a skill of each kind.</summary>
    [On]
    void Keep(Player resident, Entered deed)
    {
        if (Residents.RowOf(resident) is not { } row || Tables.Get<KeeperRow>(row.Id) is not { Form: > 0 } keeper) return;
        var pet = Adopt(resident, keeper.Form);
        (pet.Level, pet.State) = (resident.Level, PetState.Fight);
        Get<PetSkills>().TeachAny(pet);
        Get<PetOutings>().Bring(resident);
    }

    [On]
    static void Rename(Player player, CGRenameMsg wish)
    {
        var (pet, name) = (Own(player), Writing.Judge(wish.PetName, widestName));
        Require(name != "", Texts.PetNameEmpty);
        pet.Name = name;
        player.Send(new GCRenameResult { Result = 1, PetName = name });
        ShowNames(player);
    }

    [On] static void Rename(Player player, Renamed deed) => ShowNames(player);
    [On] static void Join(Player player, JoinedWarGroup deed) => ShowNames(player);
    [On] static void Leave(Player player, LeftWarGroup deed) => ShowNames(player);

    /// <summary>Its own and its master's, which its plate has, too, and his war group, which gives them their colour.</summary>
    static void ShowNames(Player player)
    {
        if (player.Note<Companion>().Pet is not Pet pet) return;
        var record = new PBCharacterInfo { ObjId = pet.Id };
        pet.WriteNames(record);
        pet.Show(new GCFreashPlayerAttr { CharInfo = record });
    }

    [On]
    void ChangeForm(Player player, CGPetChangeMsg wish)
    {
        const int toFirst = 0;
        var pet = Own(player);
        var form = Tables.Get<PetFormRow>(wish.Type == toFirst ? PetFormRow.First : wish.PetSid);
        Require(form.Id != pet.Form, Refusal.Silent);
        if (!pet.Forms.Contains(form.Id))
        {
            player.Trade(pay: form.Price);
            pet.Forms.Add(form.Id);
        }
        Give(pet, form);
        Get<PetSheets>().Push(player);
        player.Send(new GCPetChangeResult { Result = 1, PetSid = form.Id, PetName = pet.Name });
        Get<PetOutings>().Bring(player);
        Get<PetTraining>().TellProposal(player);
    }

    /// <summary>Until its master names it, it has no name: each client calls it by its form, in its own language.</summary>
    void Give(KeptPet pet, PetFormRow form)
    {
        var old = Tables.Get<PetFormRow>(pet.Form);
        if (pet.Name == old.Name || pet.Name == old.English) pet.Name = "";
        pet.Form = form.Id;
    }

    /// <summary>It has seen something of the road by then, or the first foe would fell it.</summary>
    KeptPet Adopt(Player player, int form)
    {
        var pet = player.Kept<KeptPet>();
        if (pet.Form == 0) (pet.Form, pet.Forms, pet.Level) = (form, [form], player.Level / 2);
        else Give(pet, Tables.Get<PetFormRow>(pet.Form));       // an older game has given it its form's name
        return pet;
    }
}
