/// <summary>The flag over the head of the player's captain.</summary>
public sealed class HeadDataTeamFlag(EnumHeadType type, string prefabName) : HeadDataBase<UIHeadTeamFlag>(type, prefabName)
{
    protected override void Fill()
    {
        if (Entity?.GetTeamType() != EnumTeamMemberType.Leader || GetItemTitle() is not { } flag) return;
        flag.Show(SystemPrototype.GetStringParam((int)EnumSystemIntParam.TeamFlagCaptain));
        SetItemHeight();
    }
}

/// <summary>The widget of that row.</summary>
public sealed class UIHeadTeamFlag : HeadItem
{
    Engine.UI.Sprite Flag => Node.Get<Engine.UI.Sprite>()!;

    public void Show(string sprite) => Flag.SpriteName = sprite;

    public override int GetItemHeight() => (int)Flag.Height;
}
