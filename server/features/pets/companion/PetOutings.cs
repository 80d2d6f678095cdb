namespace Server;

public sealed record CalledOutPet : Deed;

/// <summary>Calls a pet out and back, keeps it with its master, and lets it fall and rise.</summary>
sealed class PetOutings : Feature
{
    const int risesAfter = 93501;       // setting
    const int bodySeconds = 3, regainedPerCent = 4;
    const int healthPotion = 207, manaPotion = 208;

    // Metres from its master: where it stands, from where a resident's pet follows, and from where any is fetched.
    const float beside = 1.6f, behind = 3.5f, lost = 24;

    /// <summary>Puts the pet anew beside its master if it is to fight, else takes it away.</summary>
    public void Bring(Player master)
    {
        master.Note<Companion>().Pet?.Remove();
        if (master is not { Place: { } place, IsLoading: false } || master.Kept<KeptPet>().State != PetState.Fight) return;
        var pet = Pet.Of(master);
        pet.Sheet.Rework();
        if (!pet.IsAlive) pet.Sheet.Refill();
        pet.Height = master.Height;
        place.Add(pet, Beside(master), master.Facing);
    }

    protected internal override void Start() => Clock.Every(1, () =>
    {
        foreach (var player in World.Players)
        {
            if (player.Note<Companion>().Pet is not Pet { IsAlive: true, IsFighting: false } pet) continue;
            Battles.Regain(pet.Sheet, Stat.HP, Stat.MaxHP, regainedPerCent);
            Battles.Regain(pet.Sheet, Stat.MP, Stat.MaxMP, regainedPerCent);
        }
    });

    protected internal override void Tick(Place place)
    {
        foreach (var master in place.Players)
        {
            if (master.Note<Companion>().Pet is not Pet { IsPresent: true } pet) continue;
            if (pet.Sheet[Stat.Speed] != master.Sheet[Stat.Speed] || pet.Sheet[Stat.Camp] != master.Sheet[Stat.Camp]) pet.Sheet.Rework();
            if (pet.DistanceTo(master) > lost) pet.JumpTo(Beside(master));
            else if (master.IsResident && master.DistanceTo(pet.Goal ?? pet.Position) > behind) pet.WalkTo(master.Position, beside);
        }
    }

    [On]
    void CallOut(Player player, CGCallPetMsg wish)
    {
        var (pet, state) = (Pets.Own(player), (PetState)wish.Type);
        Require(pet.State != PetState.Dead, Texts.PetIsDead);
        Require(state is PetState.Rest or PetState.Fight && state != pet.State, Refusal.Silent);
        pet.State = state;
        player.Send(new GCCallPetResult { Result = 1, Type = wish.Type });
        Bring(player);
        if (state == PetState.Fight) player.Did(new CalledOutPet());
    }

    /// <summary>At login it waits until the client has been told of it.</summary>
    [On]
    void Follow(Player player, Entered deed)
    {
        if (player is { IsArriving: false, IsResident: false }) Bring(player);
    }

    [On]
    static void Leave(Player player, Left deed) => (player.Note<Companion>().Pet as Pet)?.Remove();

    [On]
    void Fall(Figure figure, Died deed)
    {
        if (figure is not Pet { Master: var master }) return;
        var pet = master.Kept<KeptPet>();
        (pet.State, pet.RisesAt) = (PetState.Dead, Clock.In(Tables.Setting<int>(risesAfter)));
        master.Send(new GCPushPetIsLive { Battleflag = (int)PetState.Dead, ReliveTime = pet.RisesAt - Clock.Now });
        Clock.After(bodySeconds, figure.Remove);
        if (master.IsResident) Clock.At(pet.RisesAt, () => Rise(master));
    }

    /// <summary>A client asks only once, and its clock may be a little ahead.</summary>
    [On]
    void Revive(Player player, CGPetReliveMsg wish) => Clock.At(Math.Max(Clock.Now, Pets.Own(player).RisesAt), () => Rise(player));

    [On]
    static void Drink(Player player, ItemUsed use)
    {
        if (use.Item.TypeDetail is not (healthPotion or manaPotion)) return;
        var pet = Need(player.Note<Companion>().Pet is { Place: not null } present ? present : null, Texts.PetNotOut);
        Require(pet.IsAlive, Refusal.Silent);       // it has fallen while its potion was on the way
        pet.Sheet[use.Item.TypeDetail == healthPotion ? Stat.HP : Stat.MP] += use.Item.IntParam * use.Count;
        use.Done();
    }

    void Rise(Player master)
    {
        var pet = master.Kept<KeptPet>();
        if (master.Place is null || pet.State != PetState.Dead || Clock.Now < pet.RisesAt) return;
        pet.State = PetState.Fight;
        master.Send(new GCPushPetIsLive { Battleflag = (int)PetState.Fight });
        Bring(master);
    }

    static Vector2 Beside(Player master)
    {
        var spot = master.Position + new Vector2(master.Facing.Y, -master.Facing.X) * beside;
        return master.Place!.Ground.CanStand(spot) ? spot : master.Position;
    }
}
