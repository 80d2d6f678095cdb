/// <summary>What the player's war group is about.</summary>
public sealed partial class WarGroupManager : Singleton<WarGroupManager>
{
    /// <summary>For the siege: below 0 it can't sign up, 0 it may, 1 it has.</summary>
    public int fortWarSign { get; set; } = -1;

    public bool HasSignedUp => fortWarSign == 1;

    /// <summary>In the quiz that runs.</summary>
    public int answerRightNum { get; set; }
}
