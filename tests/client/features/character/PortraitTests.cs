namespace Tests.ClientRoom.Features.Character;

public class PortraitTests
{
    [Fact]
    public void A_list_without_the_sex_shows_a_face_only_for_somebody_known()
    {
        const long stranger = 987_654_321;
        using var game = TestGame.InWorld();
        var user = EntityManager.User!;
        Assert.Equal(user.HeadIcon, Portraits.OfPlayer(user.entityId, user.profession));
        Assert.Equal("portrait_ranger", Portraits.OfPlayer(stranger, (int)EnumProfession.ChangGong));
        Assert.Equal("portrait_ranger_woman", Portraits.Of((int)EnumProfession.ChangGong, (int)EnumSex.Female));
    }
}
