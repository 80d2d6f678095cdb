/// <summary>How an effect follows the one it hangs on.</summary>
public enum EAttachMode { None = 0, UserBone = 1, Follow = 2, MainWeapon = 3, MinorWeapon = 4, LeftWing = 5, rightWing = 6 }
