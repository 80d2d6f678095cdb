/// <summary>Rewards that depend on who gets them. Their text is read anew only for another profession or race.</summary>
public sealed class RewardsByCareer(string text)
{
    (int Profession, int Race, List<GameReward>? Rewards) cached;

    public List<GameReward> OfUser =>
        EntityManager.User is { professionData: { } career } user ? Of(user.profession, (int)career.race) : [];

    public List<GameReward> Of(int profession, int race)
    {
        if (cached.Rewards is null || (cached.Profession, cached.Race) != (profession, race))
            cached = (profession, race, GameReward.ConvertRewardListByRaceAndProfession(text, race, profession));
        return cached.Rewards!;
    }
}
