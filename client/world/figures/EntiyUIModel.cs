using System.Collections;

/// <summary>
/// Shows the player in another look, a mount or a pair of wings inside a screen. The screen is called back when all is there,
/// and then gives <see cref="target"/> its place and size. Only the last wish is answered.
/// </summary>
public sealed class EntiyUIModel : Component
{
    const string evenLight = "Unlit/Texture";
    const int attempts = 30;
    const float secondsBetweenAttempts = .1f;

    static readonly int displayLayer = Layers.Of("3DUI");

    PlayerEntity? entity;
    Action? OnComplete;
    Routine? waitingForEffects;
    Vector3? wingsPos;

    /// <summary>What is shown; it hangs below this node.</summary>
    public Node? target { get; private set; }

    /// <param name="exteriorId">Below 1: in his own clothes.</param>
    /// <param name="weaponId">0: unarmed.</param>
    public void CreateModel(int exteriorId, int weaponId, string? animName, Action? complete) => Create(complete, figure =>
    {
        if (exteriorId > 0) figure.ChangeExterior(exteriorId, Arm);
        else Arm();

        void Arm()
        {
            if (weaponId != 0) figure.ChangeWeapon(weaponId, 1, Pose);
            else
            {
                figure.characterInstance!.DestoryWeapons();
                Pose();
            }
        }

        void Pose()
        {
            figure.LoadMoves(figure.professionData!);
            figure.characterInstance!.PlayAnimation(string.IsNullOrEmpty(animName) ? LogicStateBase.IDLE : animName);
            Finish(figure.characterInstance, evenLight);
        }
    });

    /// <param name="shaderName">Empty: it keeps its own.</param>
    public void CreateMount(int id, string? shaderName, Action? complete) => Create(complete, figure => figure.StartMount(id, () =>
    {
        figure.ActiveCharacterInstance(false);

        // The dust of mounting would grow with the mount, and fill the screen.
        ParticelAttachManager.Instance.DestoryAttachedFxByEntityId(figure.entityId, figure.mountConfig!.effectId);
        Finish(figure.mountInstance!, shaderName);
    }));

    /// <param name="pos">In the world; the wings stay there.</param>
    public void CreateWings(int id, Vector3 pos, Action? complete) => Create(complete, figure =>
    {
        figure.characterInstance!.ShowBody(false);
        figure.EquipHangingObjs(id, () =>
        {
            wingsPos = pos;
            Finish(figure.characterInstance, evenLight);
        });
    });

    public void ReleaseEntity()
    {
        if (entity is not null) EntityManager.Instance.RemoveCharacter(entity.entityId);
        StopRoutine(waitingForEffects);
        (entity, target, wingsPos) = (null, null, null);
    }

    protected override void OnStep()
    {
        if (wingsPos is { } place && target != null) target!.Position = place;
    }

    protected override void OnDestroyed() => ReleaseEntity();

    void Create(Action? complete, Action<PlayerEntity> dress)
    {
        ReleaseEntity();
        OnComplete = complete;
        var figure = entity = new PlayerEntity();
        figure.SetDisplayLayer(Layers.None);        // until it is whole
        figure.CreateRole(EntityManager.User?.professionData, EntityManager.User?.CurrentEquipInfo, () => dress(figure),
            isSetSelfProfession: true);
    }

    void Finish(CharacterInstance model, string? shaderName)
    {
        entity!.SetDisplayLayer(displayLayer);
        target = model.tran;
        CharacterInstance.AttachObject(Node, target);
        if (!string.IsNullOrEmpty(shaderName))
            foreach (var renderer in target.GetAllBelow<Renderer>()) renderer.Shader = shaderName;
        waitingForEffects = StartRoutine(WaitForEffects(entity.entityId));
    }

    /// <summary>They hang below the model, so that they grow with it.</summary>
    IEnumerator WaitForEffects(long entityId)
    {
        for (int i = 0; i < attempts; i++)
        {
            yield return Wait.Seconds(secondsBetweenAttempts);
            if (target == null || !ParticelAttachManager.Instance.SetParticleLayer(entityId, displayLayer)) continue;
            ParticelAttachManager.Instance.SetParticleParent(entityId, target!);
            OnComplete?.Invoke();
            yield break;
        }
    }
}
