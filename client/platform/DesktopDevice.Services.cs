/// <summary>The services that a phone's store has for its games. Here the log tells what they would have got.</summary>
public sealed partial class DesktopDevice
{
    /// <summary>Without a store nothing has a price there; the game's own tables have them.</summary>
    public string GetPriceProperty(string productId) => "";

    public void CreateRoleSendData(string json) => Tell("A character is made: " + json);
    public void LevelUpSendData(string json) => Tell("The character has a new level: " + json);
    public void LoginSendData(string json) => Tell("The character logs in: " + json);
    public void LoginoutSendData(string json) => Tell("The character logs out: " + json);
    public void ExitSendData(string json) => Tell("The player leaves: " + json);
    public void EnterGameSendData(string json) => Tell("The character enters the world: " + json);

    public void PushActivity(int id, string title, string context, bool dayLoop, bool weekLoop, int delaySecond) =>
        Tell($"Reminder {id} in {delaySecond} seconds{(dayLoop ? ", each day" : weekLoop ? ", each week" : "")}: {title}: {context}");

    public void CanclePushActivity(int id) => Tell($"No reminder {id}.");

    public void MessageVibrate(int ms) => Tell($"Vibrates for {ms} ms.");

    public void CheckVersion() => Tell("There is no store that has a newer program.");

    public void LogToInternet(string className, string loginfo) => Tell($"{className}: {loginfo}");

    public void uploadLog(string url, string uid) => Tell("There is no log file to send.");

    static void Tell(string what) => LogCtrl.Info("platform: " + what);
}
