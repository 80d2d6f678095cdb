namespace Server;

/// <summary>The rankings of what characters are, not of what they have won: level, power, pet and war group.</summary>
sealed class StandingLists : Feature
{
    const int levels = 1, power = 2, pets = 3;

    Rankings Rankings => Get<Rankings>();

    protected internal override void Start()
    {
        Rankings.Add(levels, player => player.Level + player.Sheet[Stat.PeakLevel]);
        Rankings.Add(power, player => player.Sheet[Stat.Fighting]);
        Rankings.Add(pets, PetPower, (row, player, score) => (row.PetId, row.PetBattleNum) = (player.Kept<KeptPet>().Form, (int)score));
    }

    long PetPower(Player player) => player.Kept<KeptPet>() is { Form: not 0 } pet ? Get<PetSheets>().Of(pet).Score : 0;

}
