/// <summary>The player at this computer.</summary>
public sealed partial class UserEntity : PlayerEntity
{
    /// <summary>Who hasn't struck for so long has let go, and isn't just looking for his next foe.</summary>
    public const float SecondsToStrikeOn = 3;

    static readonly BodyCapsule wardrobeBody = new(Vector3.UnitY, 1, 3);

    readonly EntitySendMoveComponent _sendMoveComponent;
    UserController? _userController;

    public UserEntity() => _sendMoveComponent = new(this);

    /// <summary>The mark that a click leaves on the ground.</summary>
    public static int MouseClickGroundEffect { get; private set; } = 1041;

    /// <summary>He has a body.</summary>
    public bool loadComplete { get; private set; }

    public UserSkillPlayer skillPlayer { get; private set; } = null!;

    /// <summary>When he last struck, also in vain, as right after a foe has fallen.</summary>
    public double StruckAt { get; private set; } = double.MinValue;

    /// <summary>The next blow may be on its way.</summary>
    public bool StrikesOn => Clock.RealTime < StruckAt + SecondsToStrikeOn;

    public override EEntityType GetEntityType() => EEntityType.User;

    public override void BuildEntity()
    {
        AttachAStarComponent();
        TargetForce = false;
        skillPlayer = new(this);
        MouseClickGroundEffect = SystemPrototype.GetIntParam(SystemPrototype.MouseClickGroundEffect);
        base.BuildEntity();
    }

    public override void LoadInstanceComplete()
    {
        base.LoadInstanceComplete();
        loadComplete = characterInstance?.GetModelObj() != null;
        BindUserController(characterInstance);
    }

    public void BindUserController(CharacterInstance? instance)
    {
        if (instance is null)
        {
            LogCtrl.Error("BindUserController(CharacterInstance instance) is null");
            return;
        }
        _userController = instance.tran.Need<UserController>();
        _userController.moveStartHandler = OnJoyStickMoveBegin;
        _userController.moveHandler = FaceToDirMove;
        _userController.moveEndHandler = OnJoyStickMoveEnd;
    }

    public override void OnUpdate(float deltaTime)
    {
        HeedHand();
        base.OnUpdate(deltaTime);
        skillPlayer.Update(deltaTime);
        _sendMoveComponent.UpdateSendMove();
    }

    public override void Release()
    {
        UserActionListener.Clear();
        _userController?.DestroyNow();
        base.Release();
    }

    public override void PlayDead(long killerId)
    {
        base.PlayDead(killerId);
        if (skillMoveState != ESkillMoveState.None) SetPosition(serverPosition);       // the server has him fall at the end of his leap
        serverPosition = position;          // or he would walk on when he gets up
        skillPlayer.ClearCachePos();
        _sendMoveComponent.StopSendMove();
        UserActionListener.ListenDeath(this);
    }

    public override void ChangeLayer() => SetLayers(UserController.UserLayer);

    public override void ChangeEquip(ChangeEquipInfo? info, bool init)
    {
        base.ChangeEquip(info, init);
        if (info is not { Transformers: > 0 }) UserDungeonGuideManager.Instance.ShowLoans();
        Notify(NotificationNames.USER_CHANGE_EQUIP);
    }

    public override void CastSkill(int skillId)
    {
        if (skillId > 0) StruckAt = Clock.RealTime;
        skillPlayer.TryCastSkill(skillId);
    }

    public void StartSkillCD(int skillId) => UserSkillManager.Instance.StartCD(skillId);
    public ClientCDInstance? GetCommonInstance() => skillPlayer?.commomCD;

    /// <summary>Whether he fights with somebody.</summary>
    public bool IsInBattle(long id) => id != entityId && ModuleHelper.skillModule?.IsInBattle(id) == true;

    /// <summary>Lets the pointer turn him, or his mount, while the wardrobe is open.</summary>
    public void SurfaceUILoadComplete()
    {
        if (characterInstance is null) return;
        characterInstance.SetControllerBound(wardrobeBody);
        characterInstance.tran.Need<CharacterRotate>().target = curInstance!.tran;
    }

    public void RemoveSurfaceUIRotate()
    {
        characterInstance?.SetControllerBound(professionData?.Body ?? BodyCapsule.Default);
        characterInstance?.tran.Get<CharacterRotate>()?.Destroy();
    }
}
