/// <summary>The kinds of conditions for a look; tables can name the first five.</summary>
public enum EnumUnlockType
{
    Level = 1, TransformPreviousID, WingsPreviousID, ExteriorPreviousId, MountPreviousId, CostGameReward, VipLevel,
}
