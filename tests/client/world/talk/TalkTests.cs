using System.Numerics;
using Engine.UI;

namespace Tests.ClientRoom.World;

public class TalkTests
{
    const int groom = 1016, courier = 1021, phased = 1950;

    static NPCEntity Npc(int sid) => EntityManager.Instance.GetEntityForSid<NPCEntity>(sid).Single();

    static void Select(int sid) => MessageController.Instance.SendNotification(NotificationNames.SELECT_PLAYER, null, Npc(sid).entityId);

    static NPCDialogueUI TalkToGroom(TestGame game)
    {
        game.GoTo(1001, 82, 60);
        Select(groom);
        return game.Shown<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI);
    }

    [Fact]
    public void An_npc_talks_only_within_reach_names_the_player_and_turns_back_afterwards()
    {
        using var game = TestGame.InWorld();
        game.Pass(seconds: 1);
        Select(groom);
        Assert.False(IsOpen(EnumUIType.Panel_NPCDialogueUI));

        var talk = TalkToGroom(game);
        Assert.True(talk.Node.GetBelow<Typewriter>()!.Typing && TestGame.Reads($"Going far, {TestGame.Name}?", talk));
        Assert.True(TestGame.Reads("Click elsewhere to leave", talk) && !TestGame.Reads("Click to go on", talk));
        Assert.True(Npc(groom).forward.X < -.9f && EntityManager.User!.forward.X > .9f);
        game.ClickAt(talk.Node.GetBelow<Typewriter>()!.Node.Position);
        Assert.False(IsOpen(EnumUIType.Panel_NPCDialogueUI));
        Assert.True(Vector3.Dot(Npc(groom).forward, Vector3.Normalize(Npc(groom).serverForward)) > .99f);
    }

    [Fact]
    public void The_Back_key_ends_the_talk_before_it_asks_about_the_game()
    {
        using var game = TestGame.InWorld();
        TalkToGroom(game);
        game.Hold(1, Engine.Key.Escape);
        game.Pass(seconds: 1);
        Assert.True(!IsOpen(EnumUIType.Panel_NPCDialogueUI) && Engine.Node.FindComponent<MessageBox>() is null);
    }

    [Fact]
    public void A_name_with_brackets_is_spoken_as_it_is()
    {
        using var game = TestGame.InWorld();
        game.GoTo(1001, 82, 60);
        var renamed = game.OnServer(me => me.Record(me));
        renamed.CharName = "[b]Li";
        EntityManager.Instance.CreateUser(renamed);
        Select(groom);
        Assert.True(TestGame.Reads("Going far, [b]Li?", game.Shown<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI)));
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(20, 3)]
    [InlineData(60, 4)]
    public void The_menu_grows_with_the_level(int level, int entries)
    {
        using var game = TestGame.InWorld(level: level);
        Assert.Equal(entries, TalkToGroom(game).Node.GetAllBelow<NPCDialogueMenuItem>().Count);
    }

    [Fact]
    public void One_entry_opens_a_screen_and_one_takes_him_to_a_place_in_another_scene()
    {
        using var game = TestGame.InWorld();
        game.Click(TalkToGroom(game).Node.GetAllBelow<NPCDialogueMenuItem>()[0], "Item_Button");
        Assert.NotNull(game.Shown<MapUI>(EnumUIType.Panel_MapUI).Node.GetBelow<MapWorldUI>());

        game.Click(TalkToGroom(game).Node.GetAllBelow<NPCDialogueMenuItem>()[1], "Item_Button");
        game.ArriveIn(1002);
        game.Pass(seconds: 4);
        Assert.True(InteractManager.IsInInteractionDistance(EntityManager.User!.position, new(137, 0, 44), 2.5f));
    }

    [Fact]
    public void A_talk_ends_when_the_server_takes_him_away()
    {
        using var game = TestGame.InWorld();
        TalkToGroom(game);
        game.GoTo(1002, 137, 40);
        Assert.False(IsOpen(EnumUIType.Panel_NPCDialogueUI));
    }

    [Fact]
    public void The_courier_acts_without_a_word()
    {
        using var game = TestGame.InWorld();
        game.GoTo(1002, 151, 190);
        Select(courier);
        Assert.True(IsOpen(EnumUIType.Panel_MapUI) && !IsOpen(EnumUIType.Panel_NPCDialogueUI));
    }

    [Fact]
    public void A_phased_npc_shows_only_while_a_quest_calls_for_it()
    {
        using var game = TestGame.InWorld();
        game.Until(() => Npc(phased).characterInstance?.GetModelObj() != null);
        game.Pass(seconds: 2);
        Assert.True(Npc(phased) is { characterInstance.tran.Active: false, uiHeadInfo: null });
        PlanesManager.Instance.EnterPlanes(EnumBID.NPC, phased, isEnter: true);
        game.Pass(seconds: 2);
        Assert.True(Npc(phased) is { characterInstance.tran.Active: true, uiHeadInfo: not null });
    }
}
