using Engine;

namespace Tests.ClientRoom.World;

public sealed class AttachedEffectTests : FigureWorld
{
    const int click = 1041, portal = 1042, transfer = 1043;

    [Fact]
    public void An_effect_ends_by_itself_or_at_the_time_that_was_asked_for()
    {
        Effects.AddAttachFxByEffectID(click, 0);
        Effects.AddAttachFxByEffectID(portal, 0, deleteTime: 3000);
        long looping = Effects.AddAttachFxByEffectID(transfer, Me);
        Effects.SetQiLiaoShuId(looping);
        Game.Until(() => Shown("transfer") is [_] && Shown("click-mark") is [_], seconds: .0001f);
        Seconds(2);
        Assert.Equal([false, true], [Effects.CheckAttachFx(0, click), Effects.CheckAttachFx(0, portal)]);
        Effects.DestoryAttachedFx(looping, 2000);
        Seconds(1.5f);
        Assert.Equal([false, true], [Effects.CheckAttachFx(0, portal), Effects.CheckAttachFx(Me, transfer)]);
        Seconds(.6f);
        Assert.Empty(Node.FindComponents<ParticleInstance>());
        Assert.Equal(0, Effects.QiLiaoShuAttachId);
    }

    [Fact]
    public void A_delayed_effect_is_still_known_by_its_id_when_it_has_started()
    {
        long id = Effects.AddAttachFxByEffectID(portal, 0, delayTime: 500);
        Seconds(.4f);
        Assert.False(Effects.CheckAttachFx(0, portal));
        Seconds(.2f);
        Assert.True(Effects.CheckAttachFx(0, portal));
        Effects.DestoryAttachedFx(id);
        Assert.False(Effects.CheckAttachFx(0, portal));
    }

    [Fact]
    public void One_that_was_hidden_while_it_loaded_shows_later()
    {
        long id = Effects.AddAttachFxByEffectID(transfer, Me);
        Effects.ShowAttachedFxById(id, false);
        Effects.AddAttachFxByEffectID(transfer, Me);
        Game.Until(() => Shown("transfer") is [_]);
        Effects.ShowAttachedFxById(id, true);
        Assert.Equal(2, Shown("transfer").Count);
    }

    [Fact]
    public void With_many_effects_those_of_others_are_refused_and_then_any_more_of_a_kind_stay_unseen()
    {
        var wolf = Records.Figure(2, EnumBID.Monster, Records.Wolf, default).Enter<NPCEntity>();
        Assert.NotEqual(0, wolf.AddEffect(transfer));
        for (int i = 0; i < 60; i++) Assert.NotEqual(0, Effects.AddAttachFxByEffectID(portal, 0));
        Assert.Equal(0, wolf.AddEffect(transfer));
        Assert.NotEqual(0, EntityManager.User!.AddEffect(transfer));
        Game.Until(() => Shown("transfer").Count == 2 && Shown("portal").Count > 0);
        Assert.Equal(50, Shown("portal").Count);
        EntityManager.Instance.RemoveCharacter(2);
        Game.Frames();
        Assert.Single(Shown("transfer"));
    }

    [Fact]
    public void An_effect_on_a_bone_outlives_the_body()
    {
        TestGame.PutRows<ParticelPrototype>(
            """<row id="1" name="quest-mark" assetBundleName="pkg_effect.dud" attchMode="1" attachBone="0" loop="1" />""");
        var me = EntityManager.User!;
        me.AddEffect(1);
        Game.Until(() => Shown("quest-mark") is [_]);
        me.ChangeBody(1303);
        Game.Frames();
        Assert.Same(me.GetBoneByIndex(0), Assert.Single(Shown("quest-mark")).Node.Parent);
    }

    [Fact]
    public void A_trail_leaves_copies_that_fade_and_ends_by_itself_also_when_it_was_begun_again()
    {
        var model = EntityManager.User!.characterInstance!.tran;
        GhostEffect.Begin(model, 0, 250, 100, 200, 500);
        Seconds(.5f);
        Assert.Equal(3, Ghosts().Count);
        Assert.Equal(.4f, Ghosts()[0].Fade, .05f);
        GhostEffect.Begin(model, 0, 250, 100, 200, 500);
        Seconds(1.1f);
        Assert.Empty(Ghosts());
        Assert.Null(model.Get<GhostEffect>());

        static List<Renderer> Ghosts() => Node.FindComponents<Renderer>().FindAll(part => part.Surface == Surface.Ghost);
    }
}
