/// <summary>The player's lists of other players. The call history holds those he has lately talked to in private.</summary>
public enum EnumFriendType { NONE, Friend, Enemy, BlackList, CallHistory }
