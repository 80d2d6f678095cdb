namespace Server;

/// <summary>Follows where players walk, and whom they may attack.</summary>
sealed class Steps : Feature
{
    const int peace = 1, everybody = 3;     // beyond that are the modes of identities, which nobody has

    sealed class AttackMode
    {
        public int Mode = peace;
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is Player player) sums.Set(Stat.PKMode, player.Kept<AttackMode>().Mode);
    }

    [On]
    static void Move(Player player, CGSendMove step) => player.RunFrom(step.Pos.ToGround(), step.Direction.ToGround());

    [On]
    static void Stop(Player player, CGStopMove step) => player.StandAt(step.StopPos.ToGround(), step.StopDirection.ToGround());

    [On]
    static void Unstick(Player player, CGRebornThere wish) => player.Enter(player.Place!);

    [On]
    static void ChangeMode(Player player, CGChangeAttackState wish)
    {
        Require(wish.State is >= peace and <= everybody);
        player.Kept<AttackMode>().Mode = wish.State;
        player.Send(new GCChangeAttackState { Result = 1, State = wish.State });
    }
}
