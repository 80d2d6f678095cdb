using Engine.UI;

/// <summary>One of a VIP level's two gifts: what is in it, and the button that takes it or the mark that it is taken.</summary>
public sealed class VipGiftRow : Component
{
    [Child("heading/Label")] readonly Label title = null!;
    [Child("gifts")] readonly Grid gifts = null!;
    [Child("take")] readonly Button take = null!;
    [Child("taken")] readonly Node taken = null!;

    public Button Button => take;

    /// <param name="state">None for a level that isn't reached.</param>
    public void Show(string heading, List<GameReward> rewards, int? state, Action clicked)
    {
        title.Text = heading;
        gifts.Show(rewards, (CommonIcon icon, GameReward reward) =>
        {
            icon.Show(reward);
            icon.ShowGrey(state == 1);
        });
        taken.Active = state is not (null or 0);
        (take.Node.Active, take.Interactive) = (!taken.Active, state is not null);
        take.OnClick(clicked);
    }
}
