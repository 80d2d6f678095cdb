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
}
