using Engine.UI;

/// <summary>A member of the team, with his answer in a vote.</summary>
public sealed class RunBusinessMemberItem : Component
{
    [Child("textureIdentity")] readonly Node _textureIdentity = null!;
    [Child("sprState")] readonly Sprite _sprState = null!;
    [Child("labWait")] readonly Label _labWait = null!;

    /// <param name="isHigh">He escorts the caravan.</param>
    public void SetItemContent(TeamMember member, bool isHigh)
    {
        UIItemFreshUtility.FreshUITeamMember(Node.Get<UIItemNormalScr>(), member);
        _textureIdentity.Active = isHigh;
    }

    public void SetItemState(EnumWaitState state) =>
        (_labWait.Node.Active, _sprState.Node.Active) = (state == EnumWaitState.Wait, state == EnumWaitState.Agree);
}
