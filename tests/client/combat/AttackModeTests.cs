using Engine.UI;
using Server;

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

    [Fact]
    public void Free_attack_cant_be_laid_down_on_neutral_ground_nor_by_asking_the_server_straight()
    {
        const int peace = 1, everybody = 3, freeCamp = 4;
        using var game = TestGame.InWorld();
        PlayerModule.SendChangeAttackState(everybody);
        game.Until(() => Mode == everybody);
        Assert.Equal(freeCamp, EntityManager.User!.GetIntAttribute((int)EnumAttributeType.Camp));
        PlayerModule.SendMsgCGChangeAttackState(peace);     // too soon
        game.OnServer(me => me.Enter(1002, new(165, 45)));
        game.Until(() => !game.Me.IsLoading);
        game.Skip(TimeSpan.FromMinutes(1));
        PlayerModule.SendChangeAttackState(peace);
        PlayerModule.SendMsgCGChangeAttackState(peace);
        game.Frames(10);
        Assert.Equal((everybody, 3), (Mode, game.Server.CountOf<com.quarn.common.message.CGChangeAttackState>()));
        game.PutAt(136, 36);
        PlayerModule.SendChangeAttackState(peace);
        game.Until(() => Mode == peace);
    }

    [Fact]
    public void The_mode_stays_during_a_fight_and_a_tip_says_why()
    {
        using var game = TestGame.InWorld();
        game.OnServer(me => game.Server.Features.Get<Server.Battles>().Join(me));
        PlayerModule.SendChangeAttackState(3);
        game.Until(() => TestGame.Reads(Lang.AttackMode_InFight_NotChange));
        PlayerModule.SendMsgCGChangeAttackState(3);
        game.Frames(10);
        Assert.Equal(1, Mode);
    }

    [Fact]
    public void The_names_around_him_follow_a_murder_a_feud_and_his_own_war_group()
    {
        const int sparesHisGroup = 2;
        using var game = TestGame.InWorld(level: 45, residents: true);
        Player? his = null;
        game.Until(() => game.OnServer(me => his = me.View.Seen.OfType<Player>().FirstOrDefault(HasPetAndGroup)) is not null);
        game.OnServer(me => me.JumpTo(his!.Position + System.Numerics.Vector2.UnitX));
        PlayerModule.SendChangeAttackState(sparesHisGroup);
        game.Pass(1);
        After(me => me.Server.Features.Get<Bloodlust>().Change(his!, 30));
        After(me => me.Server.Features.Get<Bloodlust>().Change(his!, -30));
        After(me => me.Server.Features.Get<Blows>().Hurt(me, 1, his!));
        After(me => me.Server.Features.Get<WarGroups>().Admit(me.Server.Features.Get<WarGroups>().Of(his!)!, me));

        var (marks, user) = (TargetManager.Instance, EntityManager.User!);
        var spared = EntityManager.Instance.GetEntity(his!.Id);
        Assert.Equal((EnumCamp.Self, EnumCamp.WarGroup), (marks.GetTargetCamp(user), marks.GetTargetCamp(spared)));
        Assert.NotEqual(SystemPrototype.GetTargetCampEffectId(EnumCamp.UnFriendly), marks.GetTargetCampEffectId(spared));

        static bool HasPetAndGroup(Player player) =>
            player.Note<Companion>().Pet is not null && player.Server.Features.Get<WarGroups>().Of(player) is not null;

        void After(Action<Player> deed)
        {
            game.OnServer(deed);
            game.Pass(.5);
            string names = Names();
            EntityManager.Instance.RefreshAllEntityHeadUI();
            Assert.Equal(Names(), names);
        }

        static string Names() => string.Join('\n', UIControlCenter.UIManager.GetUI<UIHeadPanel>(EnumUIType.HeadUI)!
            .headInfoRootTran.GetAllBelow<Label>().Select(static label => label.Text));
    }

    static int Mode => EntityManager.User!.GetIntAttribute((int)EnumAttributeType.PKMode);
}
