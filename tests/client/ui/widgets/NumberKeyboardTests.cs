/*
 * Checks the number pad from opening to its last message. Open shows it with a start value and
 * limits, and the callback writes each message into heard as "type value"; Press clicks the pad's
 * keys and returns what was heard meanwhile. Other tests feed the keyboard device instead, where a
 * key is taken up when the next frame runs.
 */
using Engine;

namespace Tests.ClientRoom;

public sealed class NumberKeyboardTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();
    readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    NumberKeyboardUI Open(int number, int min, int max)
    {
        NumberkeyboardManager.OpenNumberKeyboard(default, number, min, max, (type, value) => heard.Add($"{type} {value}"));
        game.Frames(20);
        return UIControlCenter.UIManager.GetUI<NumberKeyboardUI>(EnumUIType.Panel_NumKeyboard)!;
    }

    /// <summary>Presses keys of the pad: digits, &lt; to take one back, = to confirm, anything else beside it.</summary>
    string Press(NumberKeyboardUI pad, string keys)
    {
        heard.Clear();
        foreach (char key in keys)
        {
            // An empty name means that the key is a digit, found by its label, or else stands for
            // a click beside the pad.
            string name = key switch { '<' => "btnBack", '=' => "btnOk", _ => "" };
            if (name != "") game.Click(pad, "Content/Grid/" + name);
            else if (char.IsDigit(key))
                game.Click(pad.Node.GetAllBelow<Lable_Num>().Find(digit => digit.GetLabContent() == $"{key}")!.Node);
            else pad.Node.Get<UIMessageBlock>()!.UIMessageBlockEvt!(pad.Node);
        }
        return string.Join(", ", heard);
    }

    /// <summary>
    /// With limits 1 to 99, "300" stops at the third key: 300 is above 99, so Max 99 is told.
    /// Taking back gives 9, then nothing, which becomes Min 1. A click beside the pad ends with the
    /// number it was opened with, 5. A number below the minimum is left alone while typing and
    /// raised on confirming: 2 becomes 10.
    /// </summary>
    [Theory]
    [InlineData(5, 1, 99, "=", "Finish 5")]
    [InlineData(5, 1, 99, "300<<=", "Update 3, Update 30, Max 99, Update 9, Min 1, Finish 1")]
    [InlineData(5, 1, 99, "42 ", "Update 4, Update 42, Finish 5")]
    [InlineData(10, 10, 50, "25=", "Update 2, Update 25, Finish 25")]       // on the way to a number that is large enough
    [InlineData(10, 10, 50, "2=", "Update 2, Finish 10")]
    public void The_field_follows_the_keys_within_its_limits(int number, int min, int max, string keys, string expected)
    {
        var pad = Open(number, min, max);
        Assert.Equal(expected, Press(pad, keys));
        game.Frames();
        // The variable still holds a reference, so this relies on the component's own == being
        // true once it is gone; Assert.Null would look at the reference.
        Assert.True(pad == null);
    }

    [Fact]
    public void A_number_typed_within_one_frame_keeps_its_order_and_its_doubles()
    {
        var pad = Open(5, 1, 9999);
        // All four keys arrive in one frame; a set of pressed keys would lose the second 0.
        game.Mouse.Next.Repeated.AddRange([Key.D2, Key.D5, Key.D0, Key.D0]);
        game.Frames();
        Assert.Equal("Finish 2500", Press(pad, "="));
    }

    [Fact]
    public void The_computers_keys_work_as_well()
    {
        var pad = Open(5, 1, 99);
        heard.Clear();
        // X means nothing to the pad and mustn't produce a message or disturb the digits around
        // it.
        foreach (var key in (Key[])[Key.D4, Key.X, Key.D2, Key.Enter])
        {
            game.Mouse.Next.Keys.Add(key);
            game.Frames();
        }
        Assert.Equal(["Update 4", "Update 42", "Finish 42"], heard);
        game.Frames(20);
        Assert.True(pad == null && Engine.UI.Focus.Current is null);
    }

    [Fact]
    public void A_question_over_the_pad_has_the_keys()
    {
        var pad = Open(5, 1, 99);
        var question = UIControlCenter.UIPanelManager.OpenDoubleMessageBox("?", null)!;
        game.Frames(20);
        // The message box is on top, so the 4 mustn't reach the pad; once the box is gone the same
        // key does.
        game.Hold(1, Key.D4);
        Assert.Equal(5, pad.curNumber);
        question.Node.DestroyNow();
        game.Frames();
        game.Hold(1, Key.D4);
        Assert.Equal(4, pad.curNumber);
    }
}
