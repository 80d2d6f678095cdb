/// <summary>A character to look at before it goes into the world: it stands where the login scene has a place for it.</summary>
public sealed class RolePreview : PlayerEntity
{
    const string place = "CharactorPoint";
    const float usualScale = .9f, maleScale = .85f;
    static readonly Vector3 usualPlace = new(-.05f, .297f, -.146f);

    readonly ProfessionChoicePrototype row;
    readonly ChangeEquipInfo outfit;
    readonly bool showsSkill;
    CharacterRotate? _curEntityRotate;
    bool shown = true;

    /// <summary>A new figure. Its parts come in the next frames.</summary>
    /// <param name="showsSkill">Whenever it appears it shows what it can do, and can't be turned meanwhile.</param>
    public RolePreview(ProfessionChoicePrototype row, ChangeEquipInfo outfit, bool showsSkill)
    {
        (this.row, this.outfit, this.showsSkill) = (row, outfit, showsSkill);
        BuildEntity();
        characterInstance = ActorManager.Instance.GetCharacterInstance(this);
        var characterPointObj = Node.FindInScenes(place);
        ForceMoveTo(characterPointObj?.Position ?? usualPlace);
        forward = characterPointObj?.Forward ?? Vector3.UnitZ;
        var scale = row.sex == EnumSex.Male ? new(maleScale) : characterPointObj?.LocalScale ?? new(usualScale);
        characterInstance.tran.Place(position, Rotations.Look(forward), scale);
        CreateRole(row, outfit, CreateComplete);
    }

    /// <summary>Brings a figure back, or puts it away.</summary>
    public void Show(bool show)
    {
        shown = show;
        ActiveCharacterInstance(show);
        if (characterInstance?.GetModelObj() is not { } body) return;
        DestoryWeaponEffect();
        EnterState(EntityLogicStateType.Idle, force: true);
        if (!show) return;
        CreateWeaponEffect(outfit.WeaponId, outfit.WeaponSLv);
        if (!showsSkill) return;
        body.LocalRotation = Quaternion.Identity;
        if (SkillLogicPrototype.Of(row.showSkillId) is { } skill) logicStateMgr!.EnterFight().PlaySkill(skill);
    }

    public void Remove() => EntityManager.Instance.RemoveCharacter(entityId);

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        _curEntityRotate?.canRotate = logicStateMgr!.CanRotate();
    }

    void CreateComplete()
    {
        if (characterInstance?.GetModelObj() is not { } body) return;
        characterInstance.SetControllerBound(BodyCapsule.Default);
        LoadMoves(row);
        InitActStateList(row.ActId);
        row.LetSwing(body);
        _curEntityRotate = characterInstance.tran.Need<CharacterRotate>();
        _curEntityRotate.target = body;
        Show(shown);
    }
}
