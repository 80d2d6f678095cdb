public sealed partial class NetManager
{
    /// <summary>Its words may be names that players have chosen.</summary>
    void handleErrorMsg(GCPushErrorMsg data)
    {
        if (data.Type != 0) MessageTipsManager.ShowMessage(data.ErrorCode, [.. data.paramsList.Select(Engine.UI.Markup.Literal)]);
        else if (data.paramsCount == 0) LogCtrl.Error($"错误消息ID：{data.ErrorCode}");
    }
}
