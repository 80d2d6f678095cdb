/// <summary>Turns the scene into a dressing room while the wardrobe is shown, and holds the opening story.</summary>
public sealed class HodgepodgeManager : Singleton<HodgepodgeManager>
{
    /// <summary>Degrees that a mount is turned from where the camera looks: its head and one flank show.</summary>
    const float mountTurn = 130;

    bool mountIsTurned;
    string view = TPCamera.NormalState;

    /// <summary>The opening story of a new character, while it runs.</summary>
    public CreatePlayerStoryProcess? FirstStoryProcess { get; set; }

    /// <summary>Meanwhile the player stands still, and everybody else, his pet and all plates are gone.</summary>
    public bool SurfaceUIIsShow
    {
        get;
        set
        {
            field = value;
            ActorManager.Instance.HideRoot(EnumBID.NPC, show: !value);
            EntityManager.Instance.SetAllHeadUIVisible(!value);
            EntityManager.Instance.UserIsDressing = value;
            SurfaceUIEvent();
        }
    }

    /// <summary>Again in every frame of the wardrobe: his pet may come meanwhile, and he may mount.</summary>
    public void SurfaceUIEvent()
    {
        Utilities.SetActive(EntityManager.UserPet?.characterInstance?.tran, !SurfaceUIIsShow);
        AimCamera();
        TurnMount();
    }

    /// <summary>The usual view is from behind, so the mount's model turns round; the way he faces in the world stays.</summary>
    void TurnMount()
    {
        if (EntityManager.User is not { mountInstance: { } mount } user) return;
        if (SurfaceUIIsShow) mount.tran.Rotation = Rotations.FromAngles(new(0, TPCamera.instance.mouseX + mountTurn, 0));
        else if (mountIsTurned) user.RebuildMount();
        mountIsTurned = SurfaceUIIsShow;
    }

    /// <summary>On foot he is seen close up and from the front; for a rider the usual view only comes nearer.</summary>
    void AimCamera()
    {
        const string face = "Surface", rider = "SurfaceRider";
        const float withWings = .9f;
        string wanted = !SurfaceUIIsShow ? TPCamera.NormalState : EntityManager.User is { mountInstance: not null } ? rider : face;
        if (wanted == view) return;
        Camera.Main?.SubjectRoom = SurfaceUIIsShow ? withWings : SightLine.BesideHim;
        var camera = TPCamera.instance;
        if (view == face) camera.ChangeFromSurfaceState();
        if (wanted == face) camera.ChangeToSurfaceState();
        else camera.ChangeStateOnly(wanted);
        view = wanted;
    }
}
