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

    protected override Backdrop Backdrop => Backdrop.None;

    static SurfaceManager Manager => SurfaceManager.Instance;

    public override void OnLoad()
    {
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
        _mountBtn.OnClick(OnMountButtonClick);
        this.Listen(MOUNT_REFRESH_DATA, _commonUI.Refresh);
        this.Listen(TRANSFORMERS_ITEM_REFRESH, _commonUI.Refresh);
        this.Listen(REFRESH_PACKAGE_ALL_ITEM, RefreshPackageBag);
        this.Listen(REFRESH_PACKAGE_ITEM, RefreshPackageBag);
        this.Listen(GAMETIMECOUNT_ONESECOND, _commonUI.RefreshTime);

        Manager.Begin();
        var asked = (EnumSystemOpen)Param(0, otherwise: (int)Apperance_fashion);
        var first = SurfaceManager.GetListTypes().Prepend(asked).Where(tabs.ContainsKey)
            .FirstOrDefault(SystemOpenLimitManager.Instance.IsAlreadyOpen, Apperance_fashion);
        ClickSurface(first, first == asked ? Param(1, otherwise: -1) : -1);

        AIController.Instance.StopAIAction(EntityManager.UserId);
        AutoFindPathTipPanel.ProcessShow();
        TargetManager.Instance.ClearCurrentTarget();
        HodgepodgeManager.Instance.SurfaceUIIsShow = true;
    }

    public override void OnUpdate(float deltaTime)
    {
        HodgepodgeManager.Instance.SurfaceUIEvent();
        _buttonon.Active = Manager.isMount;
    }

    public override void OnRelease()
    {
        HodgepodgeManager.Instance.SurfaceUIIsShow = false;
        Manager.ReleasePrivew();
    }

    static void OnMountButtonClick()
    {
        if (Manager.mountId > 0) Manager.PrivewMountBtnClick();
        else MessageTipsManager.ShowMessage(LangStringDefine.Mount_Not_Preview);
    }

    void ClickSurface(EnumSystemOpen kind, int id = -1)
    {
        if (kind != Manager.CurrentSelectType && SystemOpenLimitManager.Instance.IsOpen(kind, true)
            && Manager.SetSurfaceType(kind) is { } data)
        {
            int[] wishes = [id, data.Module.CurrentSelectId, data.GetDefaultId()];
            data.SetSelectContent(Array.Find(wishes, wish => data.Module.Row(wish) is not null));
            _commonUI.SetCommonContent(data);
        }
        foreach (var (shown, tab) in tabs) tab.Value = shown == Manager.CurrentSelectType;
    }

    void RefreshPackageBag()
    {
        PendingManager.Instance.RefreshDataPending(Manager.CurrentSelectType);
        _commonUI.Refresh();
    }
}
