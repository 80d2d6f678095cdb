/*
 * Moves free residents to a point near a boss, has them fight once a real player has struck it,
 * and returns them. Bring notes where each came from in his Errand, and that note marks him as a
 * rival for JoinIn, SendBack and Release. Release clears it as soon as he leaves, whatever the
 * cause.
 */
namespace Server;

/// <summary>Brings residents to a boss, who strike once a real player does, and takes them back.</summary>
public sealed class Rivals : Feature
{
    /// <summary>Much stronger ones would leave the player nothing to do.</summary>
    const int levelsAbove = 10, levelsBelow = 15;

    const float spread = 3, joinsWithin = 16;

    sealed class Errand
    {
        /// <summary>
        /// Null unless he is on an errand.
        /// </summary>
        public Place? From;
        public Vector2 At;
    }

    /// <summary>Up to so many free residents of about that level come to a point.</summary>
    public void Bring(Player caller, int count, int level, Vector2 near)
    {
        if (caller.Place is not { } place) return;
        // For level 50, residents of levels 35 to 60 are suited.
        var suited = Get<TeamResidents>().Willing(caller)
            .Where(resident => resident.IsAlive && resident.Level <= level + levelsAbove && resident.Level >= level - levelsBelow);
        foreach (var resident in suited.Take(count).ToList())
        {
            // Read before he enters, which changes both. The note itself is written only
            // afterwards, or Release would wipe it as he leaves his old place.
            var (from, at) = (resident.Place, resident.Position);
            resident.Enter(place, place.Ground.Nearest(near + Dice.Direction() * spread));
            (resident.Note<Errand>().From, resident.Note<Errand>().At, resident.IsBusy) = (from, at, true);
            resident.Sheet.Rework();
        }
    }

    public static void SendBack(Place place)
    {
        foreach (var resident in place.Players)
            if (resident.Note<Errand>() is { From: { } from, At: var at }) resident.Enter(from, at);
    }

    [On]
    void JoinIn(Npc boss, Hurt deed)
    {
        if (boss is not { IsBoss: true, IsAlive: true, Place: { } place } || deed.By.Answerable is not Player { IsResident: false }) return;
        foreach (var rival in place.Players)
        {
            // Skips real players, the fallen, residents who weren't brought here, and those who
            // have a foe already.
            if (!rival.IsResident || !rival.IsAlive || rival.Note<Errand>().From is null || Minds.FoeOf(rival) is not null) continue;
            // Within 16 he strikes; from farther off he walks to within 8, and a later blow lets
            // him join.
            if (rival.DistanceTo(boss) < joinsWithin) Get<Minds>().Engage(rival, boss);
            else if (!rival.IsMoving) rival.WalkTo(boss.Position, joinsWithin / 2);
        }
    }

    [On]
    static void Release(Player resident, Left deed)
    {
        if (!resident.IsResident || resident.Note<Errand>().From is null) return;
        (resident.Note<Errand>().From, resident.IsBusy) = (null, false);
        resident.Sheet.Rework();
    }
}
