using Engine.UI;

/// <summary>What a scene's title shows.</summary>
/// <param name="GroupName">The war group that holds its fortress; empty for none.</param>
public sealed record MapTitleUIData(SceneMapPrototype Prototype, string GroupName);

/// <summary>Names the place that the player has come to: fades in, stays a moment, fades out and closes.</summary>
public sealed class MapTitleUI : BaseUI
{
    const float fadeIn = .3f, stay = 1, fadeOut = .5f;

    [Child("Node")] readonly TweenAlpha fade = null!;
    [Child("Sign")] readonly Node sign = null!;
    [Child("Words")] readonly Node words = null!;
    [Child("WithoutHolder")] readonly Node withoutHolder = null!;
    [Child("BelowFigure")] readonly Node belowFigure = null!;
    [Child("BesideOffers")] readonly Node besideOffers = null!;
    [Child("Tips_Label")] readonly Label title = null!;
    [Child("labDes")] readonly Label description = null!;
    [Child("labGoupName")] readonly Label holder = null!;

    KeptPlace kept = new();
    MapTitleUIData? _data;

    /// <summary>How many fades have ended.</summary>
    int _index;

    public override void SetUI(object?[] uiParams)
    {
        if (uiParams is [MapTitleUIData given]) _data = given;
    }

    public override void OnLoad()
    {
        fade.AddFinished(EventTweenFinish);
        this.Listen(NotificationNames.MAP_REFRESH_WORLD, NameHolder);
        this.Listen(NotificationNames.SELECT_PLAYER, KeepClear);
        SetData(_data);
        ResetPlay();
    }

    /// <summary>Nobody would read it behind a loading screen: it begins when that has gone.</summary>
    public override void OnUpdate(float deltaTime)
    {
        if (LoadingManager.IsShowing) ResetPlay();
        KeepClear();
    }

    public void SetData(MapTitleUIData? shown)
    {
        if (shown is null) return;
        _data = shown;      // a second title may come before the screen has loaded
        (title.Text, description.Text, holder.Text) = (shown.Prototype.Name, shown.Prototype.Desc, shown.GroupName);
        NameHolder();
    }

    /// <summary>The server may name him only now.</summary>
    void NameHolder()
    {
        if (_data is not null && SceneParamManager.HolderOf(_data.Prototype.PrototypeId) is { Length: > 0 } name) holder.Text = name;
        words.LocalPosition = holder.Text == "" ? withoutHolder.LocalPosition : Vector3.Zero;
    }

    public void ResetPlay()
    {
        (_index, fade.Delay, fade.Duration) = (0, 0, fadeIn);
        kept = new();
        KeepClear();
        fade.Reset();
        fade.PlayForward();
    }

    void KeepClear()
    {
        var usual = Bounds.Of(words, space: UIRoot.Current!.Node).Moved(-sign.LocalPosition.AsVector2());
        Screens.GetUI<UIHeadPanel>(EnumUIType.HeadUI)?.KeepClear(kept, usual,
            [default, belowFigure.LocalPosition.AsVector2(), besideOffers.LocalPosition.AsVector2()]);
        if (kept.Way is { } way) sign.LocalPosition = new(way, 0);
    }

    void EventTweenFinish(Tween _)
    {
        if (++_index > 1)
        {
            Screens.CloseUI(UIType);
            return;
        }
        (fade.Delay, fade.Duration) = (stay, fadeOut);
        fade.PlayBackward();
    }
}
