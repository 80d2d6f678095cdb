/// <summary>Opens the private chat with a player. Parameter: his <see cref="FriendInfo"/>.</summary>
public sealed class ChatToPlayerBF : ButtonFunctionBase
{
    protected override bool CanShowButton() => true;

    protected override bool CanClickButton() => true;

    protected override void OnDoFunction()
    {
        base.OnDoFunction();
        if (buttonFunctionParams is [FriendInfo info, ..]) FriendManager.Instance.OpenFriendChat(info);
        else LogCtrl.Error(buttonFunctionParams is [] ? "The chat parameters are missing." : "The chat parameter is empty.");
    }
}
