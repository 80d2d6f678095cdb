using Server;
using static Tests.ClientRoom.Features.Equipment.Smithy;
namespace Tests.ClientRoom.Features.Equipment;

public sealed class FirstPieceTests
{
    const int wolf = 2001;

    [Fact]
    public void A_newcomer_is_offered_what_the_first_wolves_leave()
    {
        using var game = TestGame.InWorld();
        for (int wolves = 0; wolves < 60 && Offer is null; wolves++)
        {
            game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me.Place!.Spawn(wolf, me.Position), int.MaxValue, me));
            game.Pass(seconds: 3);
        }
        Assert.NotNull(Offer);
        game.Until(() => EquipModule.Instance.GetWearEquipCount() > 2, seconds: .1f);
    }

    [Fact]
    public void Nothing_worn_stays_behind_when_a_character_is_chosen_anew()
    {
        using var game = TestGame.InWorld();
        game.OnServer(me => me.Kept<Worn>().Pieces.Remove(PieceRow.Coat));
        game.LeaveAndReturn();
        Assert.True(WornOn(PieceRow.Weapon) is not null && WornOn(PieceRow.Coat) is null);
    }
}
