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
        GameNameId = Number("gameNameId");
        SceneId = Number("SceneId");
        battlefieldType = Number("battlefieldType");
        (roomAmount, numberMin, numberMax) = (Number("roomAmount"), Number("numberMin"), Number("numberMax"));
        gameLevel = [.. XmlUtil.ParseString<int>(XmlUtil.GetAttribute<string>(element, "gameLevel"), ['|'])];
        (preparationTime, battleTime, rewardTime) = (Number("preparationTime"), Number("battleTime"), Number("rewardTime"));
        (stopEnterTime, countDown, passiveTime) = (Number("stopEnterTime"), Number("countDown"), Number("passiveTime"));
        (unbalanceWin, killWin) = (Number("unbalanceWin"), Number("killWin"));
        (flagRed, flagBlue, flagColorless) = (Number("flagRed"), Number("flagBlue"), Number("flagColorless"));

        int Number(string column) => XmlUtil.GetAttribute<int>(element, column);
    }
}
