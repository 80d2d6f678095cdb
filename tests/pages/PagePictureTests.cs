/*
 * Builds each listed page under a UI root in a window of fixed size, lets it open, then checks its
 * texture changes and its picture.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

[Trait("needs", "window")]
public class PagePictureTests
{
    [Theory]
    [InlineData("Texts")]
    [InlineData("Kit")]
    [InlineData("ItemSlots")]
    [InlineData("SmallWidgets")]
    [InlineData("Lists")]
    public void A_page_looks_as_it_did(string name)
    {
        using var window = new TestWindow(1334, 750);
        // Must come before Build, since until then PageFiles.Texture gives null.
        PageFiles.OpenArt();
        PageFiles.Build(name, new Node("UIRoot") { Layer = Layers.Of("UI") }.Add<UIRoot>().Node);
        Frames.Run(30);        // until it has opened
        Assert.InRange(window.Painter.TextureChanges, 1, 10);       // sprites and letters share theirs
        using var picture = window.Picture();
        Pictures.Check(picture, $"page-{name}.png");
    }
}
