using Engine.UI;

/// <summary>One day of the sign-in or of the login days: its reward, and what can be done about it.</summary>
public sealed class DayCell : Component
{
    [Child("item")] readonly GiftLevelRewardItem _item = null!;
    [Child("labName")] readonly Label _labName = null!;
    [Child("sprMask")] readonly Node _sprMask = null!;
    [Child("objectIsGet")] readonly Node _objectIsGet = null!;
    [Child("objectNotGet")] readonly Node _objectNotGet = null!;
    [Child("btnMakeUp")] readonly Button _btnMakeUp = null!;
    [Child("btnGetReward")] readonly Button _btnGetReward = null!;

    /// <param name="makeUp">For the day that can be made up for.</param>
    public void Show(string name, GameReward? reward, ClaimState state, Action take, bool isPast = false, Action? makeUp = null)
    {
        _labName.Text = name;
        _labName.Node.Active = state == ClaimState.NotYet && !isPast && makeUp is null;     // its place is wanted for what can be done
        if (reward is not null) _item.Show(reward, state == ClaimState.Claimed);
        _objectIsGet.Active = state == ClaimState.Claimed;
        _objectNotGet.Active = _sprMask.Active = isPast && state == ClaimState.NotYet && makeUp is null;
        _btnGetReward.Node.Active = state == ClaimState.Claimable;
        _btnGetReward.OnClick(take);
        _btnMakeUp.Node.Active = makeUp is not null;
        if (makeUp is not null) _btnMakeUp.OnClick(makeUp);
    }
}
