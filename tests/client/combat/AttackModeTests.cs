namespace Tests.ClientRoom.Combat;

public class AttackModeTests
{
    [Fact]
    public void The_server_changes_whom_the_player_may_attack()
    {
        using var game = TestGame.InWorld();
        Assert.Equal(1, Mode);
        PlayerModule.SendChangeAttackState(2);
        game.Until(() => Mode == 2);
        game.Frames(10);
        PlayerModule.SendChangeAttackState(3);      // too soon
        game.Frames(30);
        Assert.Equal((2, 1), (Mode, game.Server.CountOf<com.quarn.common.message.CGChangeAttackState>()));
    }

    static int Mode => EntityManager.User!.GetIntAttribute((int)EnumAttributeType.PKMode);
}
