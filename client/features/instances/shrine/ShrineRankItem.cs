/*
 * Fills one row of the boss ranking, for the page and for the player's own place alike. The place
 * and the personal details are handed to the RankLine on the same node, and the rest is written
 * here.
 */
using Engine.UI;

/// <summary>A player's place against the shrine's boss.</summary>
public sealed class ShrineRankItem : Component
{
    /// <summary>
    /// The group that a PkModePrototype must belong to for its name to count as an identity.
    /// </summary>
    const int identityModes = 4;

    [Child("labGroup")] readonly Label _labGroup = null!;
    [Child("labIdentity")] readonly Label _labIdentity = null!;
    [Child("labDam")] readonly Label _labDam = null!;
    [Child("view")] readonly CellList _view = null!;

    /// <param name="index">From 0; below 0 for one who isn't ranked.</param>
    public void SetContent(int index, ShrineRank entry)
    {
        Node.Get<RankLine>()!.Show(index, new()
        {
            PlayerId = entry.PlayerID, PlayerName = entry.Name, Career = entry.Profession, VipLevel = entry.Vip, TitleId = entry.TitleId,
        });
        var identity = PkModePrototype.Of(entry.Identity);
        // Blank for an id without a prototype and for a mode of another group.
        _labIdentity.Text = identity is { group: identityModes } ? identity.Name : "";
        (_labGroup.Text, _labDam.Text) = (entry.GroupName, $"{entry.Damage}");
        // Rewards are converted to GameReward, the kind of entry that the cell list is given.
        _view.Show(entry.rewardList.Select(item => new GameReward(item.Bid, item.Sid, item.Num)));
    }
}
