/*
 * Shows the player's peak level, his progress and a line for each attribute that this level or the
 * next one adds to. Refresh runs on changes of peak experience or level and takes the lines from
 * Bonuses, which merges both rows by attribute id.
 */
using Engine.UI;

/// <summary>The player's peak level, the way to the next, and what both add.</summary>
public sealed class PeakLevelUI : WindowUI
{
    [Child("parent/lv")] readonly Label level = null!;
    [Child("parent/pb")] readonly ProgressBar bar = null!;
    [Child("parent/gd")] readonly Grid lines = null!;

    protected override Backdrop Backdrop => Backdrop.Clear;
    protected override bool ClosesOnClickBeside => true;

    /// <summary>Those of the level first, then those that only the next one has.</summary>
    static IEnumerable<(int Attribute, string Now, string Next)> Bonuses(PeakLevelPrototype? now, PeakLevelPrototype? next) =>
        (now?.Att ?? []).Concat(next?.Att ?? []).Where(bonus => bonus.Count >= 2).Select(bonus => bonus[0]).Distinct()
        .Select(id => (id, now?.BonusOf(id) is { } has ? $"+{CharacterHelp.AmountOf(id, has)}" : "0",
            next?.BonusOf(id) is { } gets ? $"+{CharacterHelp.AmountOf(id, gets)}" : ""));

    public override void OnLoad() =>
        this.Follow(Refresh, NotificationNames.PLAYER_ATTRIBUTE_PEAK_EXP_CHANGE, NotificationNames.PLAYER_ATTRIBUTE_PEAK_LEVEL_CHANGE);

    void Refresh()
    {
        if (EntityManager.User is not { } user) return;
        level.Text = PeakLevelPrototype.Caption(user.peakLevel);
        // A need of zero or less can't be divided into a share, so the bar is shown full.
        if (user.needPeakExp > 0) bar.ShowShare(user.curPeakExp, user.needPeakExp);
        else bar.ShowFull();
        // If this level gives attribute 1 ten and the next gives it fifteen and attribute 2 five,
        // the lines go from 10 to 15 and from 0 to 5. Without a next row the right side stays
        // empty.
        CharacterHonorTitleAttrItem.Show(lines,
            Bonuses(user.GetPeakLevelConfig(), CharacterHelp.Instance.GetPeakLevelPrototype(user.peakLevel + 1)));
    }
}
