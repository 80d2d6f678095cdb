using Tests.Screens;

namespace Tests.ClientRoom.Features.Story;

public sealed class QuestScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new Sample(EnumUIType.Panel_MissionMainUI) with { Name = "NoQuests" },
        Sample.Of(EnumUIType.MainUI, game => game.Give(104, 131, 201, 203)) with { Name = "Tracker", Only = "Main_MissionAndTeam_Control" },
        new(EnumUIType.Panel_MissionMainUI),
        Talk("NpcSpeaks", 1193),
        Talk("PlayerSpeaks", 1012),
        Sample.Of(EnumUIType.Panel_MissionSubtitleUI, _ => MissionActionManager.Instance.EventTriggerType(2, "16011|0|0", null)),
        new(EnumUIType.Panel_MissionItemListUI, GameReward.ConvertRewards("4000,11301,2|4000,111307,1")),
        new(EnumUIType.Panel_MissionUsePropUI, _ => [ItemBar()]),
    ];

    /// <summary>The speakers are seen from their knees up.</summary>
    static Sample Talk(string name, int line) =>
        new(EnumUIType.Panel_MissionDialogueUI, line, true) { Name = name, Allows = ["_Node leaves"] };

    static SmallProgressData ItemBar()
    {
        var flame = PrototypeManager.Instance.GetPrototype<ItemPrototype>(50001)!;
        return new(flame.Name, flame.Icon);
    }
}
