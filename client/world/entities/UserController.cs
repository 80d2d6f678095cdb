using Engine.UI;

/// <summary>Turns clicks on the world and the stick into what the player does. It lives on his model.</summary>
public sealed class UserController : Component
{
    /// <summary>Metres from the camera.</summary>
    const float reach = 100;

    static int touchedIn = -1;

    readonly List<RayHit> hits = [];
    bool isTouchUI;

    public static int PlayerLayer { get; } = Layers.Of("Player");
    public static int NpcLayer { get; } = Layers.Of("NPC");
    public static int InteractNpcLayer { get; } = Layers.Of("InteractNpc");
    public static int InteractLightNpcLayer { get; } = Layers.Of("InteractLightNpc");
    public static int UILayer { get; } = Layers.Of("UI");
    public static int PetLayer { get; } = Layers.Of("Pet");
    public static int UserLayer { get; } = Layers.Of("User");
    public static int UserPetLayer { get; } = Layers.Of("UserPet");

    /// <summary>He has clicked somebody in this frame.</summary>
    public static bool IsTouching => Clock.Frame == touchedIn;

    public Action? moveStartHandler { get; set; }

    /// <summary>Gets a direction in the world.</summary>
    public Action<Vector3>? moveHandler { get; set; }

    public Action? moveEndHandler { get; set; }

    /// <summary>From right and ahead, as the camera sees them, to the world.</summary>
    public static Vector3 GetTargetDirection(float x, float z)
    {
        if (Camera.Main is not { } camera) return Vector3.Zero;
        float yaw = Rotations.YawOf(camera.Node.Forward);
        var ahead = new Vector3(MathF.Sin(yaw), 0, MathF.Cos(yaw));
        return new Vector3(ahead.Z, 0, -ahead.X) * x + ahead * z;
    }

    public static void HandleTouchEntity(long entityId)
    {
        var entity = EntityManager.Instance.GetEntity<BaseEntity>(entityId);
        if (entity is null
            or DeviceEntity { EntityBid: EnumBID.Gather or EnumBID.Flag, CanInteraction: false }
            or NPCEntity { EntityBid: EnumBID.NPC, CanInteraction: false }) return;
        touchedIn = Clock.Frame;
        TargetManager.Instance.SelectTarget(entityId);
    }

    public void On_JoystickMoveStart() => moveStartHandler?.Invoke();

    public void On_JoystickMove(Vector3 move) => moveHandler?.Invoke(GetTargetDirection(move.X, move.Z));

    public void On_JoystickMoveEnd() => moveEndHandler?.Invoke();

    protected override void OnWake()
    {
        CustomManager.Instance.BindMoveStart(On_JoystickMoveStart);
        CustomManager.Instance.BindMove(On_JoystickMove);
        CustomManager.Instance.BindMoveEnd(On_JoystickMoveEnd);
    }

    protected override void OnDestroyed()
    {
        CustomManager.Instance.UnBindMoveStart(On_JoystickMoveStart);
        CustomManager.Instance.UnBindMove(On_JoystickMove);
        CustomManager.Instance.UnBindMoveEnd(On_JoystickMoveEnd);
    }

    protected override void OnStep() => Raycast();

    void Raycast()
    {
        if (Input.PrimaryPressed)
        {
            isTouchUI = IsOverInterface() || Intent.IsWorldUnseen;
            CustomManager.Instance.TouchStart();
        }
        if (!Input.PrimaryReleased || isTouchUI || IsOverInterface()) return;
        if (!CustomManager.Instance.IsSwipedOrPinched() && Pick() is { } hit) Click(hit);
    }

    /// <summary>Apart from <see cref="Raycast"/>, which would else make the deed in every frame.</summary>
    static void Click(RayHit hit) => Intent.ByHim(() =>
    {
        if (hit.Collider.Node.Get<CharacterInstance>() is { } figure) HandleTouchEntity(figure.entityId);
        else EntityManager.User?.MouseClickMove(hit.Point);
    });

    static bool IsOverInterface() => Pointers.NodeAt(Input.Pointer) is not null;

    /// <summary>The nearest thing under the pointer, but people to talk to come before all that stands in front of them.</summary>
    RayHit? Pick()
    {
        if (Camera.Main is not { } camera) return null;
        Physics.RaycastAll(camera.ScreenRay(Input.Pointer), reach, ~(1u << UserLayer | 1u << Layers.None), hits);
        foreach (var hit in hits)
        {
            int layer = hit.Collider.Node.Layer;
            if (layer == UILayer) return null;
            if (layer == InteractNpcLayer || layer == InteractLightNpcLayer) return hit;
        }
        return hits.Count > 0 ? hits[0] : null;
    }
}
