using System.Net;
using Engine;
using WebRequest = Engine.WebRequest;

namespace Tests.EngineRoom;

public class WebRequestTests
{
    [Fact]
    public void A_request_brings_text_or_says_what_went_wrong_and_takes_a_frame()
    {
        Runtime.Start(new Devices());
        using var server = new HttpListener();
        string address = $"http://127.0.0.1:{Random.Shared.Next(20000, 60000)}/";
        server.Prefixes.Add(address);
        server.Start();
        _ = Task.Run(async () =>
        {
            while (server.IsListening)
            {
                var asked = await server.GetContextAsync();
                asked.Response.StatusCode = asked.Request.Url!.AbsolutePath == "/news" ? 200 : 404;
                asked.Response.Close("灯火"u8.ToArray(), willBlock: true);
            }
        });
        var news = new WebRequest(address + "news");
        var missing = new WebRequest(address + "nothing");
        Assert.False(news.Done);
        Frames.Until(() => news.Done && missing.Done);
        Assert.Equal(("灯火", null), (news.Text, news.Error));
        Assert.Contains("404", missing.Error);
    }
}
