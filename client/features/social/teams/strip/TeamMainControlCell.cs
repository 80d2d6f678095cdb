/*
 * Sends the player's wish to follow, call or leave to TeamModule and shows on the follow button
 * whether he follows, redrawn from the module's state at each notification it listens to.
 */
using Engine.UI;

/// <summary>The buttons below the members on the main screen: follow or call, leave, and speak.</summary>
public sealed class TeamMainControlCell : Component
{
    const string usualFace = "vq_button_zudui_zhaojiduiyuan", followingFace = "vq_button_zudui_zhaojiduiyuanxuanzhong";

    [Child("Button_Follow")] readonly Node button_Follow = null!;
    [Child("Button_Follow/Sprite")] readonly Sprite sprite_Follow = null!;
    [Child("Button_LeaveTeam")] readonly Node button_LeaveTeam = null!;
    [Child("Button_TeamVoice")] readonly Button button_Voice = null!;

    static TeamModule Team => TeamModule.Instance;

    protected override void OnWake()
    {
        button_Follow.OnClick(ButtonOnClick_Follow);
        button_LeaveTeam.OnClick(Team.AskToLeave);
        button_Voice.Node.Active = !LocalizationConfig.IsNotShowChatVoice();
        button_Voice.OnHold(ButtonOnClick_Voice);
        this.Follow(ChangeFollow, NotificationNames.TEAM_CHANGEFOLLOW, NotificationNames.REFRESH_TEAM_DATA);
    }

    static void ButtonOnClick_Voice(bool pressed) => ChatModule.Instance.ShowChatAudioUI(EnumChatChannel.Team, pressed, 0);

    void ChangeFollow() => ShowFollowing(Team.IsFollow);

    /// <summary>
    /// A captain has the usual face whatever IsFollow says, since his click calls the members
    /// instead.
    /// </summary>
    void ShowFollowing(bool follows) => sprite_Follow.SpriteName = follows && !Team.IsCaptain ? followingFace : usualFace;

    void ButtonOnClick_Follow()
    {
        // Shows the expected outcome before the server answers; ChangeFollow later puts the face
        // right from IsFollow. Example: a member who follows gets the usual face at once, then
        // SendCancelFollow goes out.
        ShowFollowing(!Team.IsFollow && TeamModule.MayFollowHere);
        if (Team.IsCaptain) Team.SendCaptainCallFollow();
        else if (Team.IsFollow) Team.SendCancelFollow();
        else Team.SendFollowCaptain();
    }
}
