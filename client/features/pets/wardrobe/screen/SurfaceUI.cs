/*
 * Runs the wardrobe window, where four tabs, one for each kind of look, share a single panel,
 * _commonUI. OnLoad wires the tabs and notifications, begins the preview in SurfaceManager and
 * opens a first tab; OnRelease ends that preview. A click passes through ClickSurface to ShowKind,
 * which makes the kind current in the manager, picks the row to begin with and hands the surface
 * to the panel. The manager's CurrentSelectType is the record of the open tab, and RefreshContent
 * compares with it so that news of another kind doesn't replace the panel's content.
 */
using Engine.UI;
using static EnumSystemOpen;
using static NotificationNames;

/// <summary>The wardrobe, around the player's own figure. Parameters: the kind of look, and a row of it.</summary>
public sealed class SurfaceUI : WindowUI
{
    [Child("toggleExterior")] readonly Toggle _toggleExterior = null!;
    [Child("toggleMount")] readonly Toggle _toggleMount = null!;
    [Child("toggleWings")] readonly Toggle _toggleWings = null!;
    [Child("toggleTransformers")] readonly Toggle _toggleTransformers = null!;
    [Child("mountBtn")] readonly Button _mountBtn = null!;
    [Child("mountBtn/objectOnMount")] readonly Node _buttonon = null!;
    [Child("TransformersUI")] readonly TransformersUI _commonUI = null!;

    Dictionary<EnumSystemOpen, Toggle> tabs = [];
    EnumSystemOpen _defaultType;

    /// <summary>The row that this kind begins with; the other kinds may use its id for something else.</summary>
    int _dufaultId;

    protected override Backdrop Backdrop => Backdrop.None;

    static SurfaceManager Manager => SurfaceManager.Instance;

    public override void OnLoad()
    {
        // Filled here because a field initialiser can't read the toggles, which are instance
        // fields.
        tabs = new()
        {
            [Apperance_fashion] = _toggleExterior, [Apperance_ride] = _toggleMount,
            [Apperance_wing] = _toggleWings, [Apperance_transformer] = _toggleTransformers,
        };
        foreach (var (kind, tab) in tabs)
        {
            tab.OnClick(() => ClickSurface(kind));
            tab.FollowRedPoint(kind);
            SurfaceManager.InitialPending(kind);
        }
        _mountBtn.OnSingleClick(OnMountButtonClick);
        this.Listen(MOUNT_REFRESH_DATA, EventRefreshMount);       // of fashions and wings too
        this.Listen(TRANSFORMERS_ITEM_REFRESH, EventTransformRefresh);
        this.Listen(TRANSFORMERS_REFRESH_STATE, EventTransformRefresh);     // after a broken line
        this.Listen(RefreshPackageBag, REFRESH_PACKAGE_ALL_ITEM, REFRESH_PACKAGE_ITEM);
        this.Listen(MOUNT_REFRESH_BUTTONICON, MountButtonIconChange);
        this.Listen(GAMETIMECOUNT_ONESECOND, _commonUI.RefreshTime);
        this.Listen(TEAM_CHANGEFOLLOW, () =>
        {
            if (SurfaceManager.IsLed) Close();
        });

        Manager.IsOpenUI = true;
        Manager.BeginPreview();
        (_defaultType, _dufaultId) = ((EnumSystemOpen)Param(0, otherwise: (int)Apperance_fashion), Param(1, otherwise: -1));
        // Tries the wished kind first, then those of GetListTypes, skipping kinds without a tab,
        // and takes the first that is open. If none is, it falls back on fashions, which
        // ClickSurface tests once more.
        ClickSurface(SurfaceManager.GetListTypes().Prepend(_defaultType).Where(tabs.ContainsKey)
            .FirstOrDefault(SystemOpenLimitManager.Instance.IsAlreadyOpen, Apperance_fashion));

        AIController.Instance.StopAIAction(EntityManager.UserId);
        TargetManager.Instance.ClearCurrentTarget();
        HodgepodgeManager.Instance.SurfaceUIIsShow = true;
    }

    public override void OnUpdate(float deltaTime) => HodgepodgeManager.Instance.SurfaceUIEvent();

    public override void OnRelease()
    {
        HodgepodgeManager.Instance.SurfaceUIIsShow = false;
        Manager.ClearDatas();
        Manager.ReleasePrivew();
        Manager.IsOpenUI = false;
    }

    static void OnMountButtonClick()
    {
        // Goes by the manager's mountId and not by MountModule.CurrentSelectId, so a mount can be
        // tried here without being equipped.
        if (Manager.mountId > 0) Manager.PrivewMountBtnClick();
        else MessageTipsManager.ShowMessage(LangStringDefine.Mount_Not_Preview);
    }

    void MountButtonIconChange() => _buttonon.Active = SurfaceManager.isMount;

    void ClickSurface(EnumSystemOpen type)
    {
        if (!SystemOpenLimitManager.Instance.IsOpen(type, true)) LogCtrl.Debug(" Not Open  " + type);
        else if (type != Manager.CurrentSelectType) ShowKind(type);
        // Runs on each path, so after a refused or repeated click the toggles agree with
        // CurrentSelectType again.
        foreach (var (kind, tab) in tabs) tab.Value = kind == Manager.CurrentSelectType;
    }

    void ShowKind(EnumSystemOpen type)
    {
        // Must come first, since GetCurrentSurface takes no kind and answers for the one set here.
        Manager.SetSurfaceType(type);
        var surface = Manager.GetCurrentSurface()!;
        int worn = surface.GetCurrentId();
        // The window's parameter wins, but just for its own kind; then the worn look, then the
        // default. Opened for mounts with row 12, the mount tab begins at 12 while the wings tab
        // begins at the worn wings.
        surface.SetSelectContent(type == _defaultType && _dufaultId > 0 ? _dufaultId : worn != 0 ? worn : surface.GetDefaultId());
        _commonUI.SetCommonContent(surface);
    }

    void EventTransformRefresh() => RefreshContent(Apperance_transformer);

    void EventRefreshMount()
    {
        // Fashions, mounts and wings share one notification that doesn't say which changed, so
        // whichever of them is open is redrawn. Transformations have notifications of their own.
        if (Manager.CurrentSelectType != Apperance_transformer) RefreshContent(Manager.CurrentSelectType);
    }

    void RefreshContent(EnumSystemOpen type)
    {
        if (type == Manager.CurrentSelectType && Manager.GetSurfaceData(type) is { } surface) _commonUI.SetCommonContent(surface);
    }

    void RefreshPackageBag()
    {
        PendingManager.Instance.RefreshDataPending(Manager.CurrentSelectType);
        _commonUI.RefreshPackageBag();
    }
}
