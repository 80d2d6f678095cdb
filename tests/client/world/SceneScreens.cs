using Tests.Screens;

namespace Tests.ClientRoom.World;

/// <summary>The screens of travelling and talking.</summary>
public sealed class SceneScreens : Samples
{
    const int groom = 1016, snowPass = 1003;

    static readonly Sample map = new(EnumUIType.Panel_MapUI);

    public override IEnumerable<Sample> All =>
    [
        map,
        map.After("toggleWorld"),
        new(EnumUIType.Panel_MapTitleUI, _ => [new MapTitleUIData(SceneMapPrototype.Of(snowPass)!, "Camel Bells")]),
        Sample.Of(EnumUIType.AutoFindPathTipPanel, _ => MapTransferManager.TransferMapNone(new(72, 0, 100), null, MapTransferManager.Near)),
        new(EnumUIType.Panel_NPCDialogueUI, _ => Talk()) { Allows = ["NPC_Node leaves"] },      // the figure is seen from its knees up
    ];

    static object?[] Talk()
    {
        var npc = EntityManager.Instance.GetEntityForSid<NPCEntity>(groom)[0];
        return [npc, InteractHelper.GetAvailableInteract(npc.npcPrototype!.InteractionID, npc), ""];
    }
}
