/*
 * Shows one tier of the ranking with the rewards for the player's own profession and race.
 */
using Engine.UI;

/// <summary>A range of places, and its rewards.</summary>
public sealed class LimitDungeonItem : Component, ICell<LimitDungeonPrototype>
{
    [Child("rankLab")] readonly Label m_lab_rank = null!;
    [Child("rewardListView")] readonly Grid m_listView_reward = null!;

    public void Show(LimitDungeonPrototype tier)
    {
        // A tier from 1 to 1 reads "1", one from 4 to 10 reads "4-10".
        m_lab_rank.Text = tier.RankStart == tier.RankEnd ? $"{tier.RankStart}" : $"{tier.RankStart}-{tier.RankEnd}";
        if (EntityManager.User is { professionData.race: var race } user)
            m_listView_reward.Show(tier.GetReward(user.profession, (int)race));
    }
}
