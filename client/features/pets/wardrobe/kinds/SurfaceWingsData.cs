/// <summary>The wardrobe's wings.</summary>
public sealed class SurfaceWingsData() : SurfaceData(WingsModule.Instance)
{
    public override void SendMsgOnUnlock() => WingsModule.SendMsgCGWingsUnlockMsg(GetSelectId());

    /// <summary>
    /// Changes nothing yet: CurrentSelectId moves when a successful GCEquipWingsResult arrives, and
    /// a refused one raises no MOUNT_REFRESH_DATA.
    /// </summary>
    public override void SendMsgGetOn() => WingsModule.SendMsgCGEquipWingsMsg(GetSelectId());

    public override void SendMsgGetOff() => WingsModule.SendMsgCGDebugWingsMsg();

    protected override void Preview(int id) => SurfaceManager.Instance.PreviewWing(id);
}
