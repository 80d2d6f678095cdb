/// <summary>How far the player is with a row of an activity. CanGetAgain: he has a pair's free half, and the paid one waits.</summary>
public enum EnumGameRewardState { None, CanGet, Finish, NotBuy, CanGetAgain }
