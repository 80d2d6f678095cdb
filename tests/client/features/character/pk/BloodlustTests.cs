using com.quarn.common.message;
using Server;
using Tests.ClientRoom.Combat;
using static EnumAttributeType;
using static Tests.ClientRoom.Features.Character.Journeys;

namespace Tests.ClientRoom.Features.Character;

public class BloodlustTests
{
    const int freeAttack = 3;

    [Theory]
    [InlineData(14, true, 10)]      // a peaceful traveller in town
    [InlineData(6, false, 0)]       // a newcomer
    [InlineData(101, true, 0)]      // the duellist
    public void Striking_down_a_peaceful_traveller_brings_bloodlust_which_time_takes_away(int resident, bool falls, int gained)
    {
        using var arena = new Arena(level: 60, residents: true);
        var game = arena.Game;
        var other = game.Server.World.Players.Single(player => Residents.RowOf(player)?.Id == resident);
        arena.Enter(other.Place!.Scene.Id, other.Position);
        PlayerModule.SendChangeAttackState(freeAttack);
        game.Until(() => Number(PKMode) == freeAttack && Arena.Seen(other) is not null);
        game.Pass(.5);
        Assert.Equal(falls, TargetManager.TargetTypeIsRight(User, Arena.Seen(other), ESkillTargetType.Enemy));
        if (!falls) return;

        game.OnServer(_ => (other.Sheet[HP], other.Sheet[Evade]) = (1, 0));
        TargetManager.Instance.SelectTarget(other.Id);
        arena.Press(0);
        game.Until(() => Arena.Seen(other)!.IsDeath, seconds: 1 / 30f);
        game.Pass(.5);
        Assert.Equal(gained, Number(KillValue));

        game.GoTo(1001, 75, 30);
        game.Pass(seconds: 120, frame: 2);
        Assert.Equal((Math.Max(0, gained - 2), true), (Number(KillValue), other.IsAlive));
    }

    [Fact]
    public void A_bands_top_has_its_words_but_the_next_bands_colour_and_incense_lifts_its_burden()
    {
        const int incense = 30006;
        using var game = TestGame.InWorld(level: 30);
        int defence = Number(PhysicalDefense);
        game.OnServer(me => game.Server.Features.Get<Bloodlust>().Change(me, 30));
        game.Pass(.5);
        Assert.Equal(defence - 20, Number(PhysicalDefense));

        var stack = game.Me.Kept<Bag>().Stacks.Single(one => one.Id == incense);
        NetManager.Instance.Send(new CGUseItem { Gid = stack.Slot, Pid = stack.Pid, Num = 1 });
        game.Pass(.5);
        Assert.Equal(("Bloodlust 20: no effect", defence), (CharacterHelp.GetKillValueDescribe(User), Number(PhysicalDefense)));
        Assert.Equal(CharacterHelp.GetKillValueColor(21), CharacterHelp.GetKillValueColor(20));
    }
}
