/*
 * Breaks one Chinese sentence into rows at many widths and checks that no piece starts with a full
 * stop or comma.
 */
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.Features.Social;

public sealed class ChatLayoutTests
{
    [Fact]
    public void No_row_begins_with_a_full_stop()
    {
        const string line = "脚下一红就快跑，我替你们试过了。";
        using var game = TestGame.WithContent(TestGame.InChinese);
        var template = new Node("template").Add<Label>();
        for (int width = 100; width < 400; width += 5)
        {
            var layout = new ChatLayout(width, template, heightInterval: 0, iconY: 0);
            layout.subLine(EnumChatData.String, line, colour: null);
            // Closes the last row; the pieces are read only afterwards. Joined together they must
            // give the whole line, so a break that swallows a character fails too.
            layout.NewLine();
            Assert.Equal(line, string.Concat(layout.Pieces.Select(piece => piece.Content)));
            Assert.DoesNotContain(layout.Pieces, piece => piece.Content[0] is '。' or '，');
        }
    }
}
