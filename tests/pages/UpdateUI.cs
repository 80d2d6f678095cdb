/*
 * Fills the update screen with a sample download under way, writing through fields that
 * Children.Bind connects to the screen's nodes.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

sealed class UpdateUI : Page
{
    [Child("BG")] readonly Picture background = null!;
    [Child("pb")] readonly ProgressBar bar = null!;
    [Child("lblpb")] readonly Label percent = null!;
    [Child("lblcontent")] readonly Label message = null!;
    [Child("lbldownload")] readonly Label download = null!;
    [Child("lblGameVersion")] readonly Label game = null!;
    [Child("lblInnerVersion")] readonly Label inner = null!;
    [Child("lblResVersion")] readonly Label content = null!;

    public override void Fill(Node screen)
    {
        // Must come first: the fields are null until Bind has found the child named in each Child
        // attribute.
        Children.Bind(this, screen);
        background.Texture = Resources.Load<Texture>("Update/BG");
        // Bar and percent label are separate values here, so change .62 and "62%" together.
        bar.Value = .62f;
        (percent.Text, message.Text, download.Text) = ("62%", "正在下载更新", "3/7 48% 1830KB/s");
        (game.Text, inner.Text, content.Text) = ("游戏版本 1.0.0", "程序版本 1", "内容版本 812345");
    }
}
