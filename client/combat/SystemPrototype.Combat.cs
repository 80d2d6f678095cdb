/// <summary>The settings of fights.</summary>
public sealed partial class SystemPrototype
{
    /// <summary>The effect under a selected target.</summary>
    public static int GetTargetCampEffectId(EnumCamp camp) => camp switch
    {
        EnumCamp.UnFriendly => IntOr(TargetUnFriendCampEff, 0),
        EnumCamp.Friendly => IntOr(TargetFriendCampEff, 0),
        EnumCamp.Neutral => IntOr(TargetNeutralCampEff, 0),
        _ => 0,
    };

    public static int GetSwitchTargetMaxDistance() => IntOr(SwitchTargetMaxDistance, 10);
}
