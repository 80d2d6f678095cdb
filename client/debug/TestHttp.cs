/// <summary>Posts a request to a machine next door, for trying the way to the web services out.</summary>
public sealed class TestHttp : Component
{
    const string request = "HttpTest";

    [Setting] public string Address { get; set; } = "http://192.168.0.2:80/index.html";

    /// <summary>What the last answer said; none before there was one that said anything.</summary>
    public int? ErrorCode { get; private set; }

    public void SendHttpMessage() =>
        HttpTranslateManager.Instance.SendMessage(new(request, this, null) { ["uid"] = "uid", ["platForm"] = "iOS" }, Address, false);

    protected override void OnStart() => this.Listen(request, HandleHttpNotify);

    void HandleHttpNotify(Notification notification)
    {
        if (notification.Content is Dictionary<string, object?> answer && answer.Has("errorCode")) ErrorCode = answer.Int("errorCode");
    }
}
