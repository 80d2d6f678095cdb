/// <summary>What the player tries on, on his own figure.</summary>
public sealed partial class SurfaceManager
{
    /// <summary>The transformation that he tries on, or that he is in when the wardrobe opens; 0 for none.</summary>
    int transformId;

    /// <summary>The mount that he tries, or would.</summary>
    public int mountId { get; set; }

    /// <summary>Whether he sits on it.</summary>
    public bool isMount
    {
        get;
        set
        {
            field = value;
            MessageController.Instance.SendNotification(NotificationNames.MOUNT_REFRESH_BUTTONICON);
        }
    }

    /// <summary>Begins with how he looks and rides in the world.</summary>
    public void BeginPreview() => (transformId, mountId, isMount) =
        (Math.Max(0, user?.svrTransformId ?? 0), MountModule.Instance.CurrentSelectId, user?.isMount == true);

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
        user?.StartMount(id);
        (mountId, isMount) = (id, true);
    }

    public void PreviewTransform(int id)
    {
        user?.ChangeTransform(id);
        (transformId, mountId, isMount) = (id, 0, false);
    }

    /// <summary>He looks and rides as the server says again.</summary>
    public void ReleasePrivew()
    {
        user?.ChangeTransform(user.svrTransformId);
        user?.StartMount(user.mountId);
        (transformId, mountId, isMount) = (0, 0, false);
    }

    /// <summary>Gets on or off the mount that he tries.</summary>
    public void PrivewMountBtnClick()
    {
        if (transformId > 0) return;
        user?.StartMount(isMount ? 0 : mountId);
        isMount = !isMount;
    }

    void ReleasePrivewTranform()
    {
        if (transformId > 0) user?.ChangeTransform(0);
        transformId = 0;
    }
}
