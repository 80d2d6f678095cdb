/// <summary>A battlefield. Of all that its row says, only the three flags matter to the client.</summary>
public sealed class BattleFieldPrototype : BasePrototype
{
    [Text] public int GameNameId { get; private set; }
    [Row<SceneMapPrototype>] public int SceneId { get; private set; }
    public int battlefieldType { get; private set; }
    public int roomAmount { get; private set; }
    public int numberMin { get; private set; }
    public int numberMax { get; private set; }
    public List<int> gameLevel { get; private set; } = [];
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

    protected override void OnLoadData(XmlRow element)
    {
        GameNameId = element.Int("gameNameId");
        SceneId = element.Int("SceneId");
        battlefieldType = element.Int("battlefieldType");
        roomAmount = element.Int("roomAmount");
        numberMin = element.Int("numberMin");
        numberMax = element.Int("numberMax");
        gameLevel = [.. element.Ints("gameLevel", ['|'])];
        preparationTime = element.Int("preparationTime");
        battleTime = element.Int("battleTime");
        rewardTime = element.Int("rewardTime");
        stopEnterTime = element.Int("stopEnterTime");
        countDown = element.Int("countDown");
        passiveTime = element.Int("passiveTime");
        unbalanceWin = element.Int("unbalanceWin");
        killWin = element.Int("killWin");
        flagRed = element.Int("flagRed");
        flagBlue = element.Int("flagBlue");
        flagColorless = element.Int("flagColorless");
    }
}
