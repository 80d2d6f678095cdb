namespace Tests.ClientRoom.Features.Character;

public class PortraitTests
{
    [Fact]
    public void A_woman_has_her_own_face_and_a_list_without_the_sex_shows_the_professions_sign()
    {
        using var game = TestGame.WithContent();
        Assert.Equal("portrait_ranger_woman", Portraits.Of((int)EnumProfession.ChangGong, (int)EnumSex.Female));
        Assert.Equal("portrait_ranger", Portraits.Sign((int)EnumProfession.ChangGong));
    }
}
