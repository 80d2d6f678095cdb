/*
 * Checks that a WebRequest finishes over frames and ends with content or with an error. One test
 * asks a local server that shares a temporary folder, the other reads a file through a file
 * address.
 */
using Engine;
using Server;
using WebRequest = Engine.WebRequest;

namespace Tests.EngineRoom;

public class WebRequestTests
{
    [Fact]
    public void A_request_brings_text_or_says_what_went_wrong_and_takes_a_frame()
    {
        Runtime.Start(new Devices());
        using var folder = new TempFolder();
        folder.Write("news", "灯火");
        using var server = GameServer.Start();
        server.Web.Share("paper", folder.Path);
        var news = new WebRequest(server.Web.Address + "paper/news");
        var missing = new WebRequest(server.Web.Address + "paper/nothing");
        Assert.False(news.Done);
        Frames.Until(() => news.Done && missing.Done);
        Assert.Equal(("灯火", null), (news.Text, news.Error));
        Assert.Contains("404", missing.Error);
    }

    [Fact]
    public void An_answer_without_end_is_given_up()
    {
        Runtime.Start(new Devices());
        using var folder = new TempFolder();
        // SetLength gives the size without writing content: one byte over the limit, added in 64
        // bits because of the L.
        using (var endless = File.Create(folder["endless"])) endless.SetLength(Web.MostBytes + 1L);
        var request = new WebRequest(new Uri(folder["endless"]).AbsoluteUri);
        Frames.Until(() => request.Done);
        Assert.Contains("longer than", request.Error);
        // What was read before giving up isn't handed out.
        Assert.Empty(request.Bytes);
    }
}
