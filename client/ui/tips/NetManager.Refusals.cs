public sealed partial class NetManager
{
    void handleErrorMsg(int msgId, GCPushErrorMsg data)
    {
        if (data.Type != 0) MessageTipsManager.ShowMessage(data.ErrorCode, [.. data.paramsList]);
        else if (data.paramsCount == 0) LogCtrl.Error($"错误消息ID：{data.ErrorCode}");
    }
}
