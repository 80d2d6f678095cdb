using Engine.UI;

namespace Tests.EngineRoom.UI;

public class LabelTests : UITest
{
    [Fact]
    public void A_copied_label_is_still_as_wide_as_its_text()
    {
        var label = Root.Node.AddChild("label").Add<Label>();
        label.Text = "提示";
        var copy = label.Node.Copy(Root.Node).Get<Label>()!;
        float before = copy.Width;
        copy.Text = "A longer word";
        Assert.True(copy.Width > before * 2);
        Assert.Equal(label.Height, copy.Height, 1f);
    }

    [Theory]
    [InlineData("[FF0000]Wang[-]")]
    [InlineData("[s]Wang")]
    [InlineData("[[-]-]")]
    public void A_players_name_is_shown_as_he_wrote_it(string name)
    {
        var label = Root.Node.AddChild("label").Add<Label>();
        label.Text = $"[7BE08A]{Markup.Literal(name)}[-] has come";
        Assert.Equal($"{name} has come", label.Block.Text);
    }

    [Fact]
    public void A_text_appears_letter_by_letter_and_its_line_through_with_it()
    {
        var label = Root.Node.AddChild("label").Add<Label>();
        var (typewriter, finished) = (label.Node.Add<Typewriter>(), 0);
        typewriter.CharsPerSecond = 10;
        typewriter.Finished += () => finished++;
        typewriter.Type("[s]ab[/s]cdefgh");
        Frame(7, .05f);
        Assert.Equal((3 + 2) * 4, Canvas.VertexCount);
        Frame(20, .05f);
        typewriter.Finish();
        Assert.Equal(((8 + 2) * 4, 1), (Canvas.VertexCount, finished));
    }
}
