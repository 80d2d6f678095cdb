/*
 * Checks which chat lines arrive, and in what form: by channel, by kind of body, when sent too
 * fast or to somebody who blocks, and how residents vary their talk. Line builds the message to
 * send, Lines counts what came, and ChatBody.Read opens the JSON inside a line.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class ChatRuleTests
{
    static CGSendChatMsg Line(ChatChannel channel, long to = 0) =>
        new() { Channel = (int)channel, TargetId = to, Content = """{"From":-1,"Content":"Hello"}""" };

    /// <summary>
    /// Counts lines and not pushes, since one push can hold several.
    /// </summary>
    static int Lines(List<PacketDistributed> heard) => heard.OfType<GCPushChatMsg>().Sum(push => push.chatInfosList.Count);

    [Theory]
    [InlineData(ChatChannel.World, 1), InlineData(ChatChannel.Current, 1), InlineData(ChatChannel.Private, 1)]
    [InlineData(ChatChannel.System, 0), InlineData(ChatChannel.Event, 0), InlineData(ChatChannel.Team, 0), InlineData(ChatChannel.War, 0)]
    public void A_line_reaches_both_connections_or_is_refused(ChatChannel channel, int lines)
    {
        using var test = new TestServer();
        var (lin, mei) = (test.Join(), test.Join("Mei"));
        test.Pass(1);
        // The tuple is evaluated from left to right, so Lin has sent the line before Mei's
        // messages are read.
        Assert.Equal((lines, lines), (Lines(lin.Hear(Line(channel, mei.Id))), Lines(mei.Hear())));
    }

    [Theory]
    [InlineData(1, 1), InlineData(7, 0)]
    public void A_voice_arrives_as_a_voice_and_what_is_unknown_as_words(int sent, int kind)
    {
        using var test = new TestServer();
        var lin = test.Join();
        test.Pass(1);
        var line = Line(ChatChannel.World);
        line.Content = $$"""{"BodyType":{{sent}},"Content":"Hello"}""";
        var heard = lin.Hear(line).OfType<GCPushChatMsg>().Single();
        // Kind 1 stays 1, while the unknown 7 is passed on as 0 and isn't refused.
        Assert.Equal(kind, ChatBody.Read(heard.chatInfosList[0].Content)!.BodyType);
    }

    [Fact]
    public void A_second_line_at_once_and_a_whisper_to_one_who_blocks_do_not_arrive()
    {
        using var test = new TestServer();
        var (lin, mei) = (test.Join(), test.Join("Mei"));
        mei.Hear(new CGAddBlack { PlayerID = lin.Id });
        // Of the three only the first arrives: the second follows at once, and the third is a
        // whisper to Mei, who blocks Lin. The block doesn't keep Lin's line to the world from her.
        lin.Hear(Line(ChatChannel.World), Line(ChatChannel.World), Line(ChatChannel.Private, mei.Id));
        Assert.Equal(1, Lines(mei.Hear()));
    }

    [Fact]
    public void Residents_tell_the_world_nothing_again_before_they_have_told_all_else()
    {
        const int hour = 3600, lines = 44;
        using var town = new TestServer(new() { Residents = true });
        var lin = town.Join();
        town.Pass(hour);
        var told = lin.Hear().OfType<GCPushChatMsg>().SelectMany(push => push.chatInfosList).Select(line => ChatBody.Read(line.Content)!)
            .Where(line => line.Channel == ChatChannel.World).Select(line => line.Content);
        // Fewer than 44 lines within the hour would fail here as well, not only a repeated one.
        Assert.Equal(lines, told.Take(lines).Distinct().Count());
    }
}
