/// <summary>A battlefield. Of all that its row says, only the three flags matter to the client.</summary>
public sealed partial class BattleFieldPrototype : BasePrototype
{
    [Text] public int GameNameId { get; private set; }
    [Column("SceneId"), Row<SceneMapPrototype>] public int SceneId { get; private set; }
    public int battlefieldType { get; private set; }
    public int roomAmount { get; private set; }
    public int numberMin { get; private set; }
    public int numberMax { get; private set; }
    public int[] gameLevel { get; private set; } = [];
    public int preparationTime { get; private set; }
    public int battleTime { get; private set; }
    public int rewardTime { get; private set; }
    public int stopEnterTime { get; private set; }
    public int unbalanceWin { get; private set; }
    public int killWin { get; private set; }
    public int countDown { get; private set; }
    public int passiveTime { get; private set; }
    [Row<NPCPrototype>] public int flagRed { get; private set; }
    [Row<NPCPrototype>] public int flagBlue { get; private set; }
    [Row<NPCPrototype>] public int flagColorless { get; private set; }

    public string gameName => GetString(GameNameId);
}
