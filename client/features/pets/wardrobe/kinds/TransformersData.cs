/// <summary>The wardrobe's transformations. One request does for all: the server knows whether it buys, chooses or lays down.</summary>
public sealed class TransformersData() : SurfaceData(TransformersModule.Instance)
{
    public override void SendMsgOnUnlock() => TransformersModule.SendMsgCGChanging(GetSelectId());

    public override void SendMsgGetOn() => TransformersModule.SendMsgCGChanging(GetSelectId());

    public override void SendMsgGetOff() => TransformersModule.SendMsgCGChanging(GetSelectId());

    protected override void Preview(int id) => SurfaceManager.Instance.PreviewTransform(id);
}
