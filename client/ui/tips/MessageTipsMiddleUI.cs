using Engine.UI;

/// <summary>
/// Shows tips, refusals and gains, each kind in a place of its own. The first tip opens it (<see cref="MessageTipsManager"/>).
/// </summary>
public sealed class MessageTipsMiddleUI : BaseUI
{
    [Child("Middle")] readonly HUDGameObject _hudGameobject = null!;
    [Child("Error")] readonly HUDGameObject _hudErrorGameobjcet = null!;
    [Child("Achieve")] readonly HUDGameObject _hudAchieve = null!;
    [Child("BelowFoe")] readonly TipsPlace belowFoe = null!;
    [Child("AboveChat")] readonly TipsPlace aboveChat = null!;
    [Child("BelowWindow")] readonly TipsPlace belowWindow = null!;

    Vector3 placeOfRefusals;

    /// <summary>He reads or clicks where news stand else.</summary>
    public static bool IsWindowOpen =>
        TipsPlace.Find(EnumMessageTipsChannel.Middle, out bool isInWindow)
            is not { Waits: false, Kinds: [EnumMessageTipsChannel.Middle, ..] } && isInWindow;

    static MessageBox? SeenBox => UIControlCenter.UIPanelManager.SeenBox;

    /// <summary>Listens from the first moment: what is told in the same frame as the first tip isn't lost.</summary>
    public override void OnAwake()
    {
        placeOfRefusals = _hudErrorGameobjcet.Node.LocalPosition;
        Arrange();
        this.Listen(NotificationNames.TIPS_SHOE_MESSAGE, EventShowMessage);
    }

    public override void SetUI(object?[] uiParams)
    {
        if (uiParams is [EnumMessageTipsChannel channel, List<MessageIconContent> contents, var param])
            ShowMessage(channel, contents, param);
        else if (uiParams.Length > 0) LogCtrl.Error(" Param Is Error ");
    }

    public override void OnUpdate(float deltaTime)
    {
        Arrange();
        StepAside(_hudGameobject, deltaTime);
        StepAside(_hudErrorGameobjcet, deltaTime);
        if (_hudErrorGameobjcet.Widgets is [var older, _] && ClearOfButtons(older) is null) _hudErrorGameobjcet.DeleteFinish(older);
    }

    /// <summary>
    /// News and gains confirm what the player does in a window, without lying over what he reads and clicks there. A screen that wants
    /// them elsewhere has a place for them in its own file.
    /// </summary>
    void Arrange()
    {
        const float aboveChatStrip = 540;       // there is as much room between the joystick and the buttons
        bool isLoading = LoadingManager.IsShowing, isAsked = UIControlCenter.UIPanelManager.GetMsgBoxOpen();
        var (news, gains) = (PlaceOf(EnumMessageTipsChannel.Middle, belowFoe), PlaceOf(EnumMessageTipsChannel.AchieveReward, aboveChat));
        Put(_hudGameobject, news, waits: isLoading || isAsked);
        Put(_hudAchieve, gains, waits: isLoading);
        if (gains.RowLength == 0 && (isAsked || IsSheetAboveChat())) _hudAchieve.RowLength = aboveChatStrip;
        if (news == gains) _hudGameobject.HandOver(_hudAchieve);
        KeepRefusalsClearOf(SeenBox);

        TipsPlace PlaceOf(EnumMessageTipsChannel kind, TipsPlace usual) =>
            TipsPlace.Find(kind, out bool isInWindow) ?? (isInWindow ? belowWindow : usual);

        static void Put(HUDGameObject layer, TipsPlace place, bool waits)
        {
            (layer.Waits, layer.RowLength) = (waits || place.Waits, place.RowLength);
            if (!place.Waits) layer.Node.Position = place.Node.Position with { Z = layer.Node.Position.Z };
        }
    }

    /// <summary>A question may come between a click and its refusal: that is read below the question.</summary>
    void KeepRefusalsClearOf(MessageBox? box)
    {
        const float twoRows = 65;
        _hudErrorGameobjcet.Node.LocalPosition = box is null ? placeOfRefusals : new(0, box.Foot - twoRows, 0);
        if (Node.Get<Panel>() is not { } panel) return;
        if (box is null) (panel.UsesSortingOrder, panel.Depth) = (false, MessageTipsManager.PanelDepth);
        else box.Lift(panel);
    }

    /// <summary>Several gains, one above the other, would lie over what the player reads there.</summary>
    bool IsSheetAboveChat()
    {
        const float oneRow = 40, allRows = 140, beside = 50, width = 150;
        var foot = aboveChat.Node.Position.AsVector2();
        return Screens.GetUI<UIHeadPanel>(EnumUIType.HeadUI)?
            .IsCovered(new(foot + new Vector2(beside, oneRow), foot + new Vector2(beside + width, allRows))) == true;
    }

    /// <summary>Whatever hangs over heads is read above them.</summary>
    public void AddPlacesOfTips(List<Bounds> places)
    {
        foreach (var layer in (ReadOnlySpan<HUDGameObject>)[_hudGameobject, _hudErrorGameobjcet, _hudAchieve])
            if (!layer.Waits) foreach (var tip in layer.Widgets) places.Add(PlaceOf(tip, tip.width));
    }

    public override void OnRelease()
    {
        // the next tip opens a new screen, unless tips are switched off
        if (MessageTipsManager.Instance.GetStatus(EnumMessageTipsChannel.Middle))
            MessageTipsManager.Instance.RemoveStatus(EnumMessageTipsChannel.Middle);
    }

    public void ShowMessage(EnumMessageTipsChannel channel, List<MessageIconContent> contents, object? param)
    {
        switch (channel)
        {
            case EnumMessageTipsChannel.Middle: ShowHUDMessage(_hudGameobject, EnumHUDType.MiddleTip, contents, null); break;
            case EnumMessageTipsChannel.Error: ShowRefusal(contents, param); break;
            case EnumMessageTipsChannel.AchieveReward: ShowHUDMessage(_hudAchieve, EnumHUDType.AchieveReward, contents, param); break;
        }
    }

    /// <summary>
    /// Whoever tries again at once reads it for longer, not twice, and how long he has to wait by now. Who rides has his head where
    /// refusals stand: they join the news above it, as they do where a screen says so.
    /// </summary>
    void ShowRefusal(List<MessageIconContent> contents, object? what)
    {
        bool coversHead = IsOverHero(_hudErrorGameobjcet) && !IsOverHero(_hudGameobject);
        bool joinsNews = TipsPlace.Find(EnumMessageTipsChannel.Error, out _) is { Kinds: [EnumMessageTipsChannel.Middle, ..] };
        var layer = joinsNews || coversHead ? _hudGameobject : _hudErrorGameobjcet;
        var same = layer.Widgets.FirstOrDefault(shown => Equals(shown.param, what));
        if (same is not null) layer.DeleteFinish(same);
        ShowHUDMessage(layer, EnumHUDType.ErrorTip, contents, what);
    }

    static bool IsOverHero(HUDGameObject layer)
    {
        var (middle, half) = (layer.Node.Position.AsVector2(), new Vector2(100, 17));
        return !IsWindowOpen && SeenBox is null
            && Screens.GetUI<UIHeadPanel>(EnumUIType.HeadUI)?.IsHero(new(middle - half, middle + half)) == true;
    }

    void EventShowMessage(Notification notify)
    {
        if (notify.ParamLength != 3) LogCtrl.Error("EventShowMessage Error ");
        else ShowMessage(notify.GetParam<EnumMessageTipsChannel>(0), notify.GetParam<List<MessageIconContent>>(1),
            notify.GetParam<object?>(2));
    }

    static void ShowHUDMessage(HUDGameObject layer, EnumHUDType type, List<MessageIconContent> contents, object? param)
    {
        if (!layer.Running) LogCtrl.Debug("HUD   Hide  Return " + layer.Name);
        else if (contents.Count == 0) LogCtrl.Error($"{layer.Name} ShowMessage {type} List Is Null");
        else if (MessageTipsMiddleItem.GenerateItem(layer.Node, contents) is { } row)
        {
            if (type == EnumHUDType.ErrorTip) row.ShowFrame();
            var widget = new HUDUIWidgetData();
            widget.Initial(row, row.GetSize().Y, param);
            layer.Add(type, EnumHUDTarget.Mine, widget);
            if (type == EnumHUDType.AchieveReward) return;
            // The list where he has chosen what this confirms has just closed.
            Screens.GetUI<UIHeadPanel>(EnumUIType.HeadUI)?.FindCovers();
            widget.aside = ClearOfButtons(widget) ?? 0;
        }
    }

    /// <summary>An older one meets other offers as it rises.</summary>
    static void StepAside(HUDGameObject layer, float seconds)
    {
        const float unitsPerSecond = 900;
        float most = unitsPerSecond * seconds;
        foreach (var tip in layer.Widgets) tip.aside += Math.Clamp((ClearOfButtons(tip) ?? tip.aside) - tip.aside, -most, most);
    }

    /// <summary>Long ones would run into the offers, and mostly have room on the other side.</summary>
    static float? ClearOfButtons(HUDGameObjectDataBase tip)
    {
        const float most = 300;
        if (IsWindowOpen || SeenBox is not null || Screens.GetUI<UIHeadPanel>(EnumUIType.HeadUI) is not { } heads) return 0;
        return heads.WayAside(InTheMiddle(tip.width), most) ?? heads.WayAside(InTheMiddle(tip.itemData!.ContentWidth), most);

        Bounds InTheMiddle(float width)
        {
            var (place, aside) = (PlaceOf(tip, width), new Vector2(tip.aside, 0));
            return new(place.Min - aside, place.Max - aside);
        }
    }

    static Bounds PlaceOf(HUDGameObjectDataBase tip, float width)
    {
        var (middle, half) = (tip.tweenObject!.Position.AsVector2(), new Vector2(width, tip.height) / 2);
        return new(middle - half, middle + half);
    }
}
