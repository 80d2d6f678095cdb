using com.quarn.common.message;
using Server;
using Tests.ClientRoom.World;

namespace Tests.ClientRoom.Combat;

public sealed class DuelTests
{
    [Theory]
    [InlineData(0, 0, EnumCamp.UnFriendly), InlineData(7, 7, EnumCamp.WarGroup), InlineData(7, 8, EnumCamp.UnFriendly)]
    public void Only_those_of_one_war_group_are_fellows(long mine, long his, EnumCamp relation)
    {
        using var arena = new Arena();
        int camp = SystemPrototype.GetIntParam(SystemPrototype.WarGroupCamp);
        arena.Game.OnServer(me => me.Sheet[EnumAttributeType.Camp] = camp);
        var other = Records.Player(5, arena.User.position).With(EnumAttributeType.Camp, camp).Enter<PlayerEntity>();

        (arena.User.warGroupId, other.warGroupId) = (mine, his);

        Assert.Equal(relation, TargetManager.Instance.GetTargetCamp(other));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_auto_battle_strikes_back_at_a_player_at_once_if_that_is_ticked(bool ticked)
    {
        using var arena = new Arena();
        if (!ticked) HangUpManager.Instance.SetTypeParams(HangUpPrototype.SettingType.Other, []);
        HangUpManager.Instance.SetState(true);
        arena.Play(.2);
        var other = Records.Player(5, arena.User.position + System.Numerics.Vector3.UnitX).Enter<PlayerEntity>();

        UserActionListener.ListenHit(other);

        Assert.Equal(ticked, arena.State == EntityLogicStateType.Fight);
    }

    [Fact]
    public void The_duellist_is_no_target_in_peace_and_a_red_enemy_in_free_attack()
    {
        const int duellistRow = 101, freeAttack = 3;
        using var arena = new Arena(level: 18, residents: true);
        var duellist = arena.Game.Server.World.Players.Single(player => Residents.RowOf(player)?.Id == duellistRow);
        arena.Game.OnServer(me => me.JumpTo(duellist.Position + new System.Numerics.Vector2(3, 0)));
        arena.Game.Pass(3);
        Assert.False(TargetManager.TargetTypeIsRight(arena.User, Arena.Seen(duellist)!, ESkillTargetType.Enemy));
        Assert.False(arena.User.IsEnterFight);

        NetManager.Instance.Send(new CGChangeAttackState { State = freeAttack });
        arena.Game.Until(() => Arena.IsHurt(arena.Game.Me));
        Assert.Equal(EnumCamp.UnFriendly, TargetManager.Instance.GetTargetCamp(Arena.Seen(duellist)));

        arena.Game.OnServer(_ => duellist.Sheet[EnumAttributeType.HP] = 1);
        arena.Press(0);
        arena.Play(3);
        Assert.True(Arena.Seen(duellist)!.IsDeath);
        Assert.False(ModuleHelper.skillModule!.IsEnmityPlayer(duellist.Id));
        arena.Game.Pass(31);
        Assert.True(duellist.IsAlive);
    }
}
