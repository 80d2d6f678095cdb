/// <summary>Starts what a quest shows when it is received or completed.</summary>
[Unlisted]
public sealed class MissionActionManager : Singleton<MissionActionManager>
{
    readonly Dictionary<int, MissionActionData> mapDatas = [];

    /// <summary>Gives the action's key; they count from 0.</summary>
    public int EventTriggerType(int type, string strParam, Action? callback)
    {
        var action = new MissionActionData(mapDatas.Count, type, strParam, callback);
        mapDatas[action.key] = action;
        action.EventTriggerType();
        return action.key;
    }
}
