using Engine.UI;

/// <summary>Chooses between the war groups' ranking and the players': the part "rankingSwitch".</summary>
public sealed class RankingSwitch : Component
{
    [Child("wargroup")] readonly Toggle groups = null!;
    [Child("person")] readonly Toggle players = null!;

    public int View { get; private set; }

    /// <summary>Begins with the groups, and tells of that and of every change.</summary>
    public void Begin(Action changed)
    {
        groups.OnClick(() => btnRank_Click(WarGroupModule.GroupRanking));
        players.OnClick(() => btnRank_Click(WarGroupModule.PersonalRanking));
        (groups.Value, players.Value, View) = (true, false, 0);
        btnRank_Click(WarGroupModule.GroupRanking);

        void btnRank_Click(int view)
        {
            if (view == View) return;
            View = view;
            changed();
        }
    }
}
