/*
 * Throws random chat lines at the client to see that nothing but a link to an unknown thing causes
 * an error. Read joins scraps into a line, analyses it, turns it into speaker text and adds it to
 * the open conversation; every hundredth line also has its item links followed and frames run. The
 * errors gathered on the way are judged at the end.
 */
namespace Tests.ClientRoom.Features.Social;

/// <summary>Random texts that another player might send: each is laid out, and now and then its links are followed.</summary>
public static class StrangeLines
{
    static readonly string[] scraps =
    [
        "[msg:", "]", ":", "|", "4", "2", "3", "6", "8", "4000", "5000", "11001", "-1", "[ff0000]", "[-]", "[s]", "{0}", " ", "沙漠", "😀",
        "\ud83d", "\n", "\t", "\0", "WWWWWWWWWWWWWWWW", "_ITEM_", "_EVENT_", "_MESSAGE_", "_MAKETEAM_", "_MAKETEAM_4627,11,1,1,9,", ",",
        "[msg:4:a:9:", "[msg:3:", "[msg:6:", "[msg:8:a:", "[msg:4:a:-7:4000|11001", "2147483647",
        "[msg:4:a:3:5000|1103|2147483647|-2147483648|1#-1=9#9|77|0#0=3005#2147483647|9|",
    ];

    public static void Read(int count)
    {
        const int linesAFrame = 100;
        using var game = TestGame.InWorld();
        var lines = ChatTests.OpenWorld(game).Node.GetBelow<ChatConversation>()!;
        // The fixed seed gives the same lines on each run, so a failure can be repeated.
        var random = new Random(7);
        for (int i = 0; i < count; i++)
        {
            var line = ChatTests.Line(string.Concat(random.GetItems(scraps, random.Next(1, 16))), from: 77);
            line.AnalyzeContent();
            line.ToSpeakerString();
            lines.Add(line);
            if (i % linesAFrame != 0) continue;
            foreach (var (kind, fields) in line.ContentQueue!.Where(piece => piece.DataType == EnumChatData.Item))
                ChatItemOnClick.Follow(kind, fields);
            game.Frames();
        }
        Assert.All(game.TakeErrors(), error => Assert.Contains("未知的bid", error));      // a link to a kind of thing that there isn't
    }
}
