using Engine;
using Server;

namespace Tests.ClientRoom.Features.Character;

/// <summary>What the character's tests do again and again.</summary>
static class Journeys
{
    const int registrar = 12001;

    public static UserEntity User => EntityManager.User!;

    public static int Number(EnumAttributeType attribute) => User.GetIntAttribute((int)attribute);

    /// <summary>Clicks, and lets the answer come.</summary>
    public static void Use(this TestGame game, Component screen, string path)
    {
        game.Click(screen.Part(path));
        game.Pass(.5);
    }

    public static CharacterUI OpenOwnWindow(this TestGame game)
    {
        game.Use(game.Shown<MainUI>(EnumUIType.MainUI), "Icon_Button");
        return game.Shown<CharacterUI>(EnumUIType.CharacterUI);
    }

    public static long Owned(this TestGame game, int item) => game.Me.Kept<Bag>().Count(item);

    public static void Slay(this TestGame game, int monsters)
    {
        game.OnServer(me =>
        {
            for (int i = 0; i < monsters; i++) me.Did(new Killed(me.Place!.Npcs.First()));
        });
        game.Pass(.5);
    }

    /// <summary>Walks up to the registrar and takes one of his offers.</summary>
    public static void AskRegistrar(this TestGame game, string offer)
    {
        if (!IsOpen(EnumUIType.Panel_NPCDialogueUI))
        {
            game.GoTo(1001, 80.5f, 58.5f);
            game.TalkTo(registrar);
        }
        game.Say(offer);
    }
}
