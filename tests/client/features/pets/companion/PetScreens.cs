/*
 * Supplies the pet window, its level and rename dialogs and another player's pet as screen
 * samples. The first sample sets up a called-out pet by itself; the others name a window, some
 * with a page, and the parts to click in it.
 */
using com.quarn.common.message;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Pets;

public sealed class PetScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        Sample.Of(EnumUIType.PetUI, game =>
        {
            // This changes the server's copy alone, so the client has to ask for the pet again
            // before its window can show the skill.
            game.OnServer(me => me.Kept<KeptPet>().Skills[1] = 131021);
            NetManager.Instance.Send(new CGGetPetInfoMsg());
            NetManager.Instance.Send(new CGPetTrainMore());
            PetModule.SendCallPet(PetManager.EnumPetFightState.Fight);
            game.Pass(3);
            PetManager.Instance.OpenPetUI();
        }),
        new Sample(EnumUIType.PetUI).After("tgZizhi"),
        new Sample(EnumUIType.PetUI).After("tgDetail"),
        new Sample(EnumUIType.PetUI).After("gdskill/0"),
        new Sample(EnumUIType.PetUI).After("gdskill/0", "tgReplace"),
        new Sample(EnumUIType.PetUI).After("gdskill/5"),
        new Sample(EnumUIType.PetUI, (int)PetPage.Forms).After("Cells/5"),
        new Sample(EnumUIType.PetUI, (int)PetPage.Books).After("sv/View/Cells/1"),
        new(EnumUIType.PetLevelUpUI),
        new(EnumUIType.PetRenameUI),
        new Sample("OthersPet", game =>
        {
            // The inner call creates the other player on the server and hands back his Id, which
            // the client then asks to view.
            CharacterModule.SendMsgCGViewOtherPlayerMsg(
                game.OnServer(me => game.Server.Players.Create(me.Realm, "Gu", 205, 40, resident: false).Id));
            game.Pass(1);
            game.Click(Engine.Node.FindComponent<CharacterOtherUI>()!, "Pet_Toggle");
        }),
    ];
}
