using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

[Trait("needs", "window")]
public class TipPictures
{
    [Fact]
    public void News_refusals_and_gains_have_their_places()
    {
        using var game = TestGame.InWindow();
        var world = UIRoot.Current!.Node.AddWidget<Picture>();
        (world.Texture, world.Size) = (Pages.PageArt.Load("world"), new Vector2(1334, 750));
        Banner("MainNodeMarquee", -187, 245);
        Banner("MainNodeAcustic", -243, -233);
        Banner("MainNodeTopMsg", -205, 213);
        MessageTipsManager.ShowMessageForMarquee("落日关将在一刻钟后关闭城门，请商队尽快入城。", 1);
        game.Frames(90);
        MessageTipsManager.ShowMessageForAcoustic("[FFC65C]云行客：[-]长风战团收人，晚八点守关！");
        game.Frames(160);
        MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.TopPop, "流沙匪首出现在月牙城外");
        foreach (int funds in new[] { 120, 80, 2000 })
        {
            MessageTipsManager.ShowMessage(15, funds);
            game.Frames(15);
        }
        MessageTipsManager.ShowMoneyNotEnoughMessage(EnumAttributeType.YuanBao);
        foreach (var item in new[] { 111003, 111013, 111021 }.Select(id => PrototypeManager.Instance.GetPrototype<ItemPrototype>(id)!))
            MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.AchieveReward,
                MessageTipsHelpr.CreateIconMessages("%p%p x {0}", item, 3));
        game.Frames(30);
        using var picture = game.Picture();
        Pictures.Check(picture, "tips.png");
    }

    static void Banner(string control, float x, float y) =>
        UIRoot.Current!.Node.AddChild((Node)AssetBundleManager.Instance.LoadUIControl(control)!).LocalPosition = new(x, y, 0);
}
