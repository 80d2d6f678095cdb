/// <summary>What the player tries on, on his own figure.</summary>
public sealed partial class SurfaceManager
{
    /// <summary>The transformation that he tries on, or that he is in when the wardrobe opens; 0 for none.</summary>
    int transformId;

    /// <summary>The mount that he tries, or would; 0 in the shape of a transformation.</summary>
    public int mountId { get; set; }

    /// <summary>Whether he is seen on a mount.</summary>
    public static bool isMount => user?.mountInstance is not null;

    /// <summary>Begins with how he looks and rides in the world.</summary>
    public void BeginPreview() =>
        (transformId, mountId) = (Math.Max(0, user?.svrTransformId ?? 0), MountModule.Instance.CurrentSelectId);

    public void PreviewExterior(int id)
    {
        ReleasePrivewTranform();
        user?.ChangeExterior(id);
    }

    public void PreviewWing(int id)
    {
        ReleasePrivewTranform();
        user?.EquipHangingObjs(id);
    }

    public void PreviewMount(int id)
    {
        ReleasePrivewTranform();
        mountId = id;
        Seat(id);
    }

    public void PreviewTransform(int id)
    {
        user?.ChangeTransform(id);
        (transformId, mountId) = (id, 0);
        Seat(0);
    }

    /// <summary>He looks and rides as the server says again.</summary>
    public void ReleasePrivew()
    {
        user?.ChangeTransform(user.svrTransformId);
        (transformId, mountId) = (0, 0);
        Seat(user?.mountId ?? 0);
    }

    /// <summary>Gets on or off the mount that he tries.</summary>
    public void PrivewMountBtnClick()
    {
        if (transformId == 0) Seat(isMount ? 0 : mountId);
    }

    static void Seat(int id)
    {
        user?.StartMount(id);
        MessageController.Instance.SendNotification(NotificationNames.MOUNT_REFRESH_BUTTONICON);
    }

    void ReleasePrivewTranform()
    {
        if (transformId == 0) return;
        user?.ChangeTransform(0);
        (transformId, mountId) = (0, MountModule.Instance.CurrentSelectId);
    }
}
