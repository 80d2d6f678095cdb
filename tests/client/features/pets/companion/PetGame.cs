using Engine;
using Server;

namespace Tests.ClientRoom.Features.Pets;

/// <summary>A seasoned player with an empty bag, and the clicks that the tests of his pet share.</summary>
public abstract class PetGame(int level, string? serverFolder = null) : Inventory.BagGame(level, serverFolder: serverFolder)
{
    protected const int jerky = 35001, treat = 35003, soulStone = 35004, page = 35005, ink = 35006, bell = 35007;
    protected const int pounceBook = 35101, venomBook = 35102, pounce = 131001, venom = 131011;

    protected static PetManager Manager => PetManager.Instance;

    protected static PetUI? Window => UIControlCenter.UIManager.GetUI<PetUI>(EnumUIType.PetUI);

    protected static MainPetItem Button => Node.FindComponent<MainPetItem>()!;

    protected static bool HasRedPoint(string path) => Window!.HasRedPointAt(path);

    protected void Open(string tab = "att")
    {
        game.Click(Button.Node);
        game.Pass(.5);
        Press($"Grid_Toggle/{tab}");
    }

    /// <summary>Clicks in the pet's window or in a dialog, and waits for the server.</summary>
    protected void Press(string path, Component? screen = null)
    {
        game.Click(screen ?? Window!, path);
        game.Pass(.4);
    }

    protected void CallOut()
    {
        Open();
        Press("btnChuzhan");
        Press("closeButton");
        game.Until(() => Manager.PetEntity is not null);
    }

    /// <summary>Changes what the server keeps, and lets the client ask for it again.</summary>
    protected void Change(Action<KeptPet> change)
    {
        game.OnServer(me => change(me.Kept<KeptPet>()));
        NetManager.Instance.Send(new com.quarn.common.message.CGGetPetInfoMsg());
        game.Pass(.3);
    }
}
