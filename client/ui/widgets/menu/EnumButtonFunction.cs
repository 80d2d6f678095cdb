/// <summary>What can be done with somebody. Each member has the name of the class that does it.</summary>
public enum EnumButtonFunction
{
    ButtonFunctionBase = 0,
    ChatToPlayerBF = 1,
    CheckPlayerInfoBF = 2,
    ChangeCaptainBF = 3,
    KickTeamBF = 4,
    AddFriendBF = 5,
    LeaveTeamBF = 6,
    AgreeTeamApplyBF = 7,
    RefuseTeamApplyBF = 8,
    TeamInviteFriendBF = 9,
    TeamInviteNearPlayer = 10,
    InviteTeamBF = 11,
    WarGroupChangePostion = 12,
    WarGroupKickOut = 13,
    WarGroupChangeLeader = 14,
    TeamOneKeyCallTeam = 17,
    TeamOneKeyCallWarGroup = 18,
    ApplyCaptainBF = 19,
    ApplyTeamBF = 20,
    MaxNum = 21,
}
