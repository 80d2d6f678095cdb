namespace Server;

/// <summary>Remembers what a player's settings say about teams; his client tells at every login.</summary>
sealed class TeamWishes : Feature
{
    const int on = 1;

    public sealed class Wishes
    {
        public bool Follows, AcceptsInvitations;
    }

    [On]
    static void Follow(Player player, CGSetAutoFollow wish) => player.Note<Wishes>().Follows = wish.AutoFollow == on;

    [On]
    static void Accept(Player player, CGAutoRecvTeamInvite wish) => player.Note<Wishes>().AcceptsInvitations = wish.Type == on;
}
