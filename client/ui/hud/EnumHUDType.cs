/// <summary>What a floating text or widget tells; each kind moves and looks its own way.</summary>
public enum EnumHUDType { Normal, Crit, Immune, Evade, MiddleTip, AchieveReward, ErrorTip, TopTip, AttributeChange, BuffRecovery, HP, MP }

/// <summary>Whom it is about: the player at this computer, or anybody else.</summary>
public enum EnumHUDTarget { Mine, Other }

/// <summary>Which way the older ones of a kind make room for the newest.</summary>
public enum EnumHUDOverlay { None, Y, X, Both }
