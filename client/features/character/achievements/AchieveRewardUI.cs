using System.Collections;
using Engine.UI;

/// <summary>Shows rewards one after the other, in a row that grows from its middle. Parameter: their list.</summary>
public sealed class AchieveRewardUI : WindowUI
{
    const float secondsEach = .5f;

    [Child("itemScrowView/gridItems")] readonly Grid _gridItems = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        var rewards = Param<List<GameReward>>(0, otherwise: []);
        if (rewards.Count == 0) Close();
        else StartRoutine(Reveal(rewards));
    }

    IEnumerator Reveal(List<GameReward> rewards)
    {
        var middle = _gridItems.Node.LocalPosition;
        float room = _gridItems.Panel!.Width;
        for (int shown = 1; shown <= rewards.Count; shown++)
        {
            _gridItems.Show(rewards.Take(shown));
            float width = shown * _gridItems.CellWidth;
            float left = Math.Max(width / 2, width - room / 2);     // the newest stays in sight
            TweenPosition.Begin(_gridItems.Node, shown == 1 ? 0 : secondsEach, middle - new Vector3(left, 0, 0)).Curve = Curve.In;
            yield return Wait.Seconds(secondsEach);
        }
    }
}
