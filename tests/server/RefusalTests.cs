using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>What a button asks only until it is grey or gone: a second click or a slow line asks it all the same.</summary>
public sealed class RefusalTests
{
    const int lastStage = 5;

    /// <summary>What there is before the request, and the request, by what is wanted.</summary>
    static readonly Dictionary<string, (Action<Player> Before, PacketDistributed Request)> wishes = new()
    {
        ["a pet's stage after the last"] = (me => me.Kept<KeptPet>().Stage = lastStage, new CGUpStageMsg()),
        ["a VIP level's gift before that level"] = (_ => { }, new CGRecvGift { VipId = 1 }),
        ["a trade that opens at a higher level"] = (me => me.Role.Level = 10, new CGBuyCommodityOK()),
        ["the captain's place for the captain"] =
            (me => me.Server.Features.Get<Teams>().Found(me, Team.NoTarget), new CGApplyCaptain()),
        ["the way out of a siege that he has left"] = (_ => { }, new CGExitFortWarMsg()),
    };

    [Theory]
    [InlineData("a pet's stage after the last", Texts.GrowthAtTop)]
    [InlineData("a VIP level's gift before that level", Texts.VipTooLowToBuy)]
    [InlineData("a trade that opens at a higher level", Texts.LevelTooLow)]
    [InlineData("the captain's place for the captain", Refusal.Silent)]
    [InlineData("the way out of a siege that he has left", Refusal.Silent)]
    public void What_cant_be_had_is_refused_with_its_reason_or_in_silence(string wish, int reason)
    {
        using var test = new TestServer(new() { Level = 50 });
        var lin = test.Join();
        test.Do(lin, wishes[wish].Before);
        lin.Hear();
        var heard = lin.Hear(wishes[wish].Request);
        if (reason == Refusal.Silent) Assert.Empty(heard);
        else Assert.Equal(reason, heard.OfType<GCPushErrorMsg>().Single().ErrorCode);
    }
}
