/// <summary>Tells the platform about the player's character, in the words that it expects.</summary>
public interface ISDKHelper
{
    void CreateRoleSendData(long playerId);
    void LevelUpSendData();
    void LoginSendData();
    void LoginoutSendData();
    void ExitSendData();
    void EnterGameSendData();
}
