namespace Server;

/// <summary>Hears what a player's settings say about teams; his client tells at every login.</summary>
sealed class TeamWishes : Feature
{
    sealed class Wishes
    {
        public bool DeclinesInvitations;
    }

    public static bool Declines(Player player) => player.Note<Wishes>().DeclinesInvitations;

    /// <summary>Nothing to keep: his client answers the captain's call by itself.</summary>
    [On]
    static void Follow(Player player, CGSetAutoFollow wish) { }

    [On]
    static void Accept(Player player, CGAutoRecvTeamInvite wish) => player.Note<Wishes>().DeclinesInvitations = wish.Type != Teams.Yes;
}
