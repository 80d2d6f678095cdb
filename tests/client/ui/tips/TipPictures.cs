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
        foreach (int funds in new[] { 120, 80, 2000 })
        {
            MessageTipsManager.ShowMessage(15, funds);
            game.Frames(15);
        }
        MessageTipsManager.ShowMoneyNotEnoughMessage(EnumAttributeType.YuanBao);
        foreach (var item in PrototypeManager.Instance.GetTableList<ItemPrototype>().Where(i => i.Quality > 2).Take(3))
            MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.AchieveReward, MessageTipsHelpr.CreateIconMessages("%p%p x {0}", item, 3));
        game.Frames(30);
        using var picture = game.Picture();
        Pictures.Check(picture, "tips.png");
    }
}
