/*
 * Checks that the equipment tip opened from the bag fits between the news line and the window's
 * upper edge, at four window sizes and tip lengths. The bag is filled first, so each of the six
 * rows has a piece in its first column. Each pass raises a news item, clicks the row, compares the
 * edges and hides the tip again.
 */
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Equipment;

namespace Tests.ClientRoom.Features.Inventory;

public sealed class TipPlaceTests() : BagGame(level: 30)
{
    [Theory]
    [InlineData(1280, 720, false), InlineData(1280, 720, true), InlineData(1024, 768, false), InlineData(2560, 1080, true)]
    public void What_he_compares_in_the_bag_stays_in_the_window_and_above_the_news_on_its_edge(int width, int height, bool isLong)
    {
        const int helmet = 2, columns = 9, rows = 6;
        game.Screen.SetSize(width, height);
        if (isLong) game.Rework(helmet, piece => (piece.Strengthened, piece.Refined, piece.Washed) = (7, 14, [new(Stat.Hit, 12)]));
        game.OnServer(me =>
        {
            for (int i = 0; i < rows * columns; i++) me.Trade(get: Goods.Piece(me.Role.Profession * 1000 + helmet * 100 + 4));
        });
        OpenBag();
        game.Pass(5);
        for (int row = 0; row < rows; row++)
        {
            Give($"{salve},1");
            game.Click(Cell(row * columns));
            var tip = game.Shown<EquipTipsPanel>(EnumUIType.EquipTipsUI);
            var corners = tip.Part("Tips").Get<Widget>()!.WorldCorners;
            var news = Node.FindComponent<MessageTipsMiddleUI>()!.Part("Achieve").GetBelow<MessageTipsMiddleItem>()!;
            Assert.True(tip.Shows("Tips/self"));
            // Heights count from the middle of the screen: at a root height of 720 the upper limit
            // is 360.
            Assert.InRange(corners[0].Y, news.Node.Position.Y + news.GetSize().Y / 2, corners[1].Y);
            Assert.InRange(corners[1].Y, corners[0].Y, UIRoot.Current!.Height / 2);
            TipsManager.Instance.HideTips();
        }
    }
}
