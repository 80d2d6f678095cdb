using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public class AnimationTests
{
    readonly Node root;

    public AnimationTests()
    {
        Runtime.Start(new Devices());
        root = new Node("root");
        root.Add<UIRoot>();
    }

    Sprite Layer(string name) => new Node(name, root).Add<Sprite>();

    [Fact]
    public void A_bar_shows_at_once_what_is_left_and_then_lets_go_of_what_is_lost()
    {
        var (front, behind) = (Layer("front"), Layer("behind"));
        var bar = root.Add<UIProgressTween>();
        (bar.spriteFG, bar.spriteBG, bar.duration) = (front.Node.Add<UIProgressSprite>(), behind.Node.Add<UIProgressSprite>(), .2f);
        bar.ResetPlay(.8f);
        bar.SetSpriteValue(.4f, true);
        Frames.Run(6);
        Assert.Equal(.4f, front.FillAmount);
        Assert.InRange(behind.FillAmount, .41f, .79f);
        bar.SetSpriteValue(1, true);        // healed while it still falls
        Frames.Run(6);
        Assert.Equal(1, behind.FillAmount);
        Assert.InRange(front.FillAmount, .41f, .99f);
        Frames.Run(10);
        Assert.Equal(1, front.FillAmount);
    }

    [Fact]
    public void A_flip_book_holds_its_last_image_and_ends()
    {
        var sprite = Layer("wave0");
        sprite.SpriteName = "wave0";
        sprite.Node.Active = false;
        var book = sprite.Node.Add<PlayFrameAnimation>();
        book.sprite = sprite;
        book.imageCount = 4;
        book.playSpeed = 2;
        book.lastFrameWait = .1f;
        book.isCompleteActive = true;
        int ended = 0;
        book.onfinished = () => ended++;
        sprite.Node.Active = true;
        var seen = new List<string>();
        for (int i = 0; i < 20; i++)
        {
            Frames.Run(1);
            if (seen.Count == 0 || seen[^1] != sprite.SpriteName) seen.Add(sprite.SpriteName);
        }
        Assert.Equal(["wave0", "wave1", "wave2", "wave3", "wave0"], seen);
        Assert.Equal((1, true), (ended, book.isComplete));
    }

    [Fact]
    public void A_change_of_power_counts_fades_and_ends_once()
    {
        var node = new Node("power", root);
        var count = node.Add<NumeralChange>();
        count.label_FightPower = new Node("number", node).Add<Label>();
        int ended = 0;
        count.StartPlayChangeAni(1000, 1200, () => ended++, NumeralChangeType.NumeralChange_FightValue);
        Frames.Run(25);
        Assert.Equal("1000", count.label_FightPower.Text);
        Frames.Run(35);
        Assert.InRange(int.Parse(count.label_FightPower.Text), 1050, 1150);
        Frames.Run(35);
        Assert.Equal(("1200", 0), (count.label_FightPower.Text, ended));
        Frames.Run(20);
        node.Active = false;
        Assert.Equal(1, ended);
    }
}
