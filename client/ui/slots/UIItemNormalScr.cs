using Engine.UI;

/// <summary>
/// The square that shows one thing: an item, money, a skill, a friend. Its file says which parts it has;
/// <see cref="UIItemFreshUtility"/> fills them for each kind of thing.
/// </summary>
public sealed class UIItemNormalScr : Component
{
    /// <summary>One part of a slot.</summary>
    public sealed class UIItemMemberInfo
    {
        [Setting] public EItemInfoType m_itemInfoType;
        [Setting] public EItemMemberType m_memberType;
        [Setting] public Widget? m_mono;
    }

    Action<int>? m_callBack;

    [Setting] public List<UIItemMemberInfo> m_itemMembers = [];

    /// <summary>What takes the clicks for <see cref="SetScrButtonCallBack"/>, if <see cref="m_needButton"/> allows it.</summary>
    [Setting] public Button? m_button;
    [Setting] public bool m_needButton;

    /// <summary>A press tells more about the thing.</summary>
    [Setting] public bool m_needShowTips;

    /// <summary>The kind (EnumBID) and the row that a press tells more about.</summary>
    public int _bid { get; private set; }
    public int _sid { get; private set; }

    /// <summary>The row of what is shown; 0 for an empty slot.</summary>
    public int prototypeID { get; private set; }

    /// <summary>The server's number for just this thing.</summary>
    public long InstanceID { get; private set; }

    public void SetBID(int bid, int sid) => (_bid, _sid) = (bid, sid);

    public void SetPrototypeID(int id) => prototypeID = id;

    public void SetInstanceId(long id) => InstanceID = id;

    public UIItemMemberInfo? GetMemberInfo(EItemInfoType part)
    {
        foreach (var member in m_itemMembers) if (member.m_itemInfoType == part) return member;
        return null;
    }

    /// <summary>Shows or hides a part. Without a value it keeps the one it has, and a slot without that part stays as it is.</summary>
    public void SetScrMemberInfo(EItemInfoType part, bool shown, string? value = null, EnumIconColor colour = EnumIconColor.Normal)
    {
        if (GetMemberInfo(part) is not { m_mono: { } widget } member) return;
        widget.Node.Active = shown;
        if (!shown || string.IsNullOrEmpty(value)) return;
        widget.Enabled = true;
        switch (member.m_memberType, widget)
        {
            case (EItemMemberType.Label, Label label): label.Text = value; return;
            case (EItemMemberType.Sprite, Sprite sprite): sprite.SpriteName = value; break;
            case (EItemMemberType.Texture, Picture picture): Utilities.SetItemIcon(picture, value, makePix: false); break;
        }
        UIUtility.SetIconColor(widget, colour);
    }

    /// <summary>Shows how much of a cool-down is left, 1 to 0.</summary>
    public void SetCDProgress(EItemInfoType part, bool shown, float progress)
    {
        if (GetMemberInfo(part) is not { m_mono: { } widget } member) return;
        widget.Node.Active = shown;
        if (shown && member.m_memberType == EItemMemberType.Sprite && widget is Sprite sprite) sprite.FillAmount = progress;
    }

    /// <summary>Empties the slot.</summary>
    public void Reset()
    {
        ResetList(m_itemMembers);
        prototypeID = 0;
    }

    public static void ResetList(List<UIItemMemberInfo> members)
    {
        foreach (var member in members) if (member.m_mono is { } widget) widget.Node.Active = false;
    }

    /// <summary>Calls back with <see cref="prototypeID"/> at every click; the first callback stays until it is deleted.</summary>
    public void SetScrButtonCallBack(Action<int> callBack)
    {
        if (!m_needButton || m_button is null || m_callBack is not null) return;
        m_callBack = callBack;
        m_button.OnClick(() => m_callBack?.Invoke(prototypeID));
    }

    public void DelScrButtonCallBack()
    {
        m_callBack = null;
        m_button?.Node.Get<ButtonScript>()?.RemoveHandler(EnumButtonEvent.OnClick);
    }

    /// <summary>The size of the quality frame in the world.</summary>
    public Vector2 GetWidthAndHeight()
    {
        if (GetMemberInfo(EItemInfoType.Quality)?.m_mono is not { WorldCorners: var corners }) return default;
        var size = Vector3.Abs(corners[2] - corners[0]);
        return new(size.X, size.Y);
    }

    protected override void OnWake()
    {
        if (m_needShowTips) UIExtraManager.SetButtonEventHandler(Node, EnumButtonEvent.OnPress, OnPress);
    }

    void OnPress(ButtonScript button, object? pressed, object? param1, object? param2)
    {
        if (pressed is true && _bid > 0 && _sid > 0) TipsManager.Instance.ShowTips(_bid, _sid, EnumItemViewType.Other);
    }
}
