/*
 * Fills a question window with two answers, to stay or to leave, and hides the single centred
 * button.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>A question about something that can't be undone.</summary>
sealed class Panel_noteWindow : Page
{
    [Child("View/Sign/Title")] readonly Label title = null!;
    [Child("View/Text")] readonly Label text = null!;
    [Child("View/Cancle/Label")] readonly Label stay = null!;
    [Child("View/Confire/Label")] readonly Label leave = null!;
    [Child("View/ConfireCenter")] readonly Node alone = null!;

    public override void Fill(Node screen)
    {
        // Sets the fields marked with Child from their paths; they are null until then, so this
        // comes first.
        Children.Bind(this, screen);
        (title.Text, stay.Text, leave.Text) = ("退出战团", "留下", "退出");
        text.Text = "确定退出“长风”战团吗？\n[FF8D78]失去 1,200 荣誉，24 小时内不能加入其他战团[-]";
        alone.Active = false;
    }
}
