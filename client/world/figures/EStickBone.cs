/// <summary>The place on a figure that an effect hangs on.</summary>
public enum EStickBone
{
    Head = 0, Chest = 1, LeftHand = 2, RightHand = 3, LeftShoulder = 4, RightShoulder = 5, LeftEye = 6, RightEye = 7, Tail = 8,
    Foot = 9, Damage = 10, Head_UI = 11, Hit_UI = 12, Wing = 13, Horse = 14, LeftArm = 15, RightArm = 16, LeftLeg = 17,
    RightLeg = 18, LeftFoot = 19, RightFoot = 20, WeaponBack = 21, WeaponBack2 = 22, Special1 = 23, Special2 = 24, Special3 = 25,
    Special4 = 26, WingLeft = 27, WingRight = 28, MaxCount = 29,
}
