/// <summary>Where the game tells something.</summary>
public enum EnumMessageTipsChannel
{
    /// <summary>The main screen's banners: one that drops in at the top, one for announcements, one for players who shout.</summary>
    TopPop = 7, Marquee, Acoustic,
    /// <summary>Short news, and refusals.</summary>
    Middle, Error,
    /// <summary>Over the player's head.</summary>
    TextBubble,
    /// <summary>Things gained.</summary>
    AchieveReward,
    MessageBox = 15,
}
