/// <summary>The wardrobe's mounts.</summary>
public sealed class SurfaceMountData() : SurfaceData(MountModule.Instance)
{
    public override void SendMsgOnUnlock() => MountModule.SendMsgCGMountUnlockMsg(GetSelectId());

    public override void SendMsgGetOn()
    {
        // Tested before sending, so a flag bearer gets a message instead of a request. Without a
        // User the pattern doesn't match, and the request goes out.
        if (EntityManager.User is { HasFlag: true }) MessageTipsManager.ShowMessage(LangStringDefine.Mount_NotWithFlag);
        else MountModule.SendMsgCGEquipMountMsg(GetSelectId());
    }

    public override void SendMsgGetOff() => MountModule.SendMsgCGDebugMountMsg();

    protected override void Preview(int id) => SurfaceManager.Instance.PreviewMount(id);
}
