/// <summary>The player's progress in one of the two towers, as the server last told it.</summary>
public interface ITower
{
    /// <summary>The floor that he is on, or will fight for next; 0 when there is none.</summary>
    int ClimpId { get; set; }

    /// <summary>The highest floor that he has ever passed.</summary>
    int PassMaxId { get; }

    /// <summary>When the time in the tower is up, in milliseconds of the server's clock.</summary>
    long LastTime { get; }

    /// <summary>What a floor's recommended power is held against: his own, or his team's.</summary>
    int Power { get; }

    /// <summary>The tower that he stands in, if any.</summary>
    static ITower? Here => SceneParamManager.Instance.GetCurrentType() switch
    {
        EnumSceneType.ClimbTower => ClimbTowerManager.Instance,
        EnumSceneType.TeamClimb => ClimbTowerMutilManager.Instance,
        _ => null,
    };

    ITowerFloor? Floor(int id);

    /// <summary>The floor at which the tower's screen opens.</summary>
    int GetShowClimpId();

    /// <summary>Asks whether to fight a floor that is too hard. No answer soon means no. False when it isn't too hard.</summary>
    bool WarnOfFloor(Action? goOn, Action? giveUp);

    /// <param name="showTip">Asks him first.</param>
    /// <param name="tipRes">Runs when he has come out.</param>
    void SendMsgClimbTowerExit(bool showTip, Action<bool>? tipRes);

    void CloseClimbTowerInfoUI() => Screens.CloseUI(EnumUIType.Panel_ClimbTowerInfoUI);
}
