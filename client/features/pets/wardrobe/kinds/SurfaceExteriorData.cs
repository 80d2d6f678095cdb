/// <summary>The wardrobe's fashions.</summary>
public sealed class SurfaceExteriorData() : SurfaceData(ExteriorModule.Instance)
{
    public override void SendMsgOnUnlock() => ExteriorModule.SendMsgCGExteriorUnlockMsg(GetSelectId());

    public override void SendMsgGetOn() => ExteriorModule.SendMsgCGEquipExteriorMsg(GetSelectId());

    /// <summary>
    /// Sends no id, since ExteriorModule keeps a single worn fashion; its CurrentSelectId turns to
    /// -1 when the server's success reaches TakeOff.
    /// </summary>
    public override void SendMsgGetOff() => ExteriorModule.SendMsgCGDebugExteriorMsg();

    protected override void Preview(int id) => SurfaceManager.Instance.PreviewExterior(id);
}
