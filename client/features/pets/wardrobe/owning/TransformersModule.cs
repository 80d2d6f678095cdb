/*
 * Keeps the player's transformations as the server reports them: which he owns and until when,
 * which he has chosen, and whether one is in effect. The static Send methods ask the server and
 * change nothing here; the handlers of its pushes do that. OnInit fills the state, OnChanged and
 * OnTimeout merge records through RefreshTransData, and OnBegun and OnEnded set IsTransformers
 * through SetState. Screens are told by notifications, which go out after the state is written, so
 * that a listener reads the new values.
 */
using static NotificationNames;

/// <summary>The player's transformations, the one he has chosen, and whether he is transformed.</summary>
public sealed class TransformersModule : AppearanceModule, IServerMessage
{
    /// <summary>
    /// Counts as chosen from construction until a push names another id, so CurrentSelectId has a
    /// usable form before OnInit.
    /// </summary>
    const int firstForm = 1;

    public TransformersModule() : base(EnumSystemOpen.Apperance_transformer) => CurrentSelectId = firstForm;

    public static TransformersModule Instance => ModuleHelper.transformersModule!;

    /// <summary>
    /// False without a User. At 0 of 0 it is true, so a caller that shows fullness must also test
    /// that the maximum is above 0.
    /// </summary>
    public static bool HasFullSp => EntityManager.User is { } user && user.curSp >= user.maxSp;

    public bool IsTransformers { get; private set; }

    protected override IEnumerable<AppearancePrototype> Rows => TransformersPrototype.All;

    public static void SendMsgCGTransformers(int id)
    {
        Send(new CGTransformers { TransId = id });
        LogCtrl.Debug("发起变身  " + id);
    }

    /// <summary>Whether that buys, chooses or lays down is up to the server.</summary>
    public static void SendMsgCGChanging(int id)
    {
        Send(new CGChanging { TransId = id });
        LogCtrl.Debug(" 发送  换装   " + id);
    }

    protected override AppearancePrototype? Find(int id) => TransformersPrototype.Of(id);

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCInitTransformers>(OnInit);
        net.Register<GCPushChanging>(OnChanged);
        net.Register<GCPushTransformersTimeout>(OnTimeout);
        net.Register<GCPushTransformers>(OnBegun);
        net.Register<GCPushEndTransformers>(OnEnded);
    }

    void OnBegun(GCPushTransformers push)
    {
        bool done = NetManager.ResultSuccess(push.Result);
        LogCtrl.Debug(done ? "变身结果  " + push.TransId : "变身失败。Result " + push.Result);
        if (done) SetState(true);
    }

    void OnEnded(GCPushEndTransformers push)
    {
        LogCtrl.Debug(" 变身   结束 了 ");
        SetState(false);
    }

    void OnInit(GCInitTransformers all)
    {
        _mapDatas.Clear();      // the list is whole
        // The id is optional in the message; without it the earlier choice stays.
        if (all.HasTransId) CurrentSelectId = all.TransId;
        LogCtrl.Debug("  当前使用的变身效果  " + CurrentSelectId);
        if (all.IsTransformers == 1) LogCtrl.Debug(" In  Trans    ");
        RefreshTransData(all.transformersInfoListList);
        SetState(all.IsTransformers == 1);
    }

    void OnChanged(GCPushChanging push)
    {
        LogCtrl.Debug(" 换装结果。  " + push.Result);
        if (!NetManager.ResultSuccess(push.Result) || !push.HasTransformersInfo) return;
        // Read before CurrentSelectId moves, because the notification below hands its listeners
        // the look chosen before; null if he didn't own that one.
        var previous = GetData(CurrentSelectId);
        CurrentSelectId = push.TransId;
        // Must come before RefreshTransData, which adds the record: an id still missing here was
        // just unlocked, while one already in the map was merely chosen.
        if (IsLockId(push.TransId)) MessageTipsManager.ShowMessage(LangStringDefine.Transform_Lock_Succeed);
        else Tip(LangStringDefine.Transform_Use_Tran, push.TransId);
        RefreshTransData([push.TransformersInfo]);
        MessageController.Instance.SendNotification(TRANSFORMERS_ITEM_REFRESH, null, previous);
    }

    void OnTimeout(GCPushTransformersTimeout push)
    {
        if (push.HasTransId) CurrentSelectId = push.TransId;
        RefreshTransData(push.transformersInfoListList);
        MessageController.Instance.SendNotification(TRANSFORMERS_ITEM_REFRESH);
    }

    void RefreshTransData(IEnumerable<TransformersInfo> records)
    {
        foreach (var record in records)
        {
            // An expired record removes its look with a message, and another adds or overwrites
            // one. Looks without a record stay, so a partial list is fine here.
            if (record.IsExpiration == 1) Expire(record.TransId);
            else _mapDatas[record.TransId] = new(record.TransId, record.ExpirationTime);
        }
        SurfaceManager.InitialPending(Kind);
    }

    void SetState(bool transformed)
    {
        IsTransformers = transformed;
        MessageController.Instance.SendNotification(TRANSFORMERS_REFRESH_STATE);
    }
}
