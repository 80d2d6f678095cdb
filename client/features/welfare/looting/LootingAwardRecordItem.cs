/*
 * Draws one past draw as its time, its prize icons and its winners' names, then sets the sprite's
 * height to fit the names.
 */
using Engine.UI;

/// <summary>A line of the past draws. It grows with its winners.</summary>
public sealed class LootingAwardRecordItem : Component, ICell<LootingAwardRecordData>
{
    const int leastHeight = 88, nameHeight = 22;

    [Child("time")] readonly Label _lbTime = null!;
    [Child("names")] readonly Grid _uIGrid = null!;
    [Child("reward")] readonly Grid parent = null!;

    public void Show(LootingAwardRecordData data)
    {
        _lbTime.Text = TimeManager.Instance.GetTimeSecondFormatNew(data.time, "{0}-{1}-{2} {3}:{4:00}");
        parent.Show(data.iteminfos.Select(item => new GameReward(item.Bid, item.Sid, item.Num)));
        _uIGrid.Show(data.Names, (Label line, string name) => line.Text = name);
        var uISprite = Node.Get<Sprite>()!;
        // One line is added to the names as a margin. Three winners need 22 * 4 = 88, just the
        // least height; four need 22 * 5 = 110.
        uISprite.Height = Math.Max(leastHeight, nameHeight * (data.Names.Count + 1));
        uISprite.OnClick(GiftManager.HideTipsGameReward);
    }
}
