namespace Server;

/// <summary>A client has reported that its player runs.</summary>
public sealed record Stepped : Deed;

/// <summary>The figure that a player's client steers besides him; whoever calls a pet out puts it here.</summary>
public sealed class Companion
{
    public Figure? Pet { get; set; }
}

/// <summary>Follows where players and their pets walk, and puts back who claims to be where he can't.</summary>
sealed class Steps : Feature
{
    /// <summary>
    /// Reports come late and in bunches: so many seconds of running can be saved up, and a clock may be so much too fast.
    /// </summary>
    const float savedSeconds = 3, haste = 1.2f;

    /// <summary>Metres that even somebody who can't move may be off.</summary>
    const float leeway = 2;

    /// <summary>How many metres a figure may still claim, as of a moment.</summary>
    sealed class Allowance
    {
        public float Metres;
        public long At;
    }

    /// <summary>
    /// Viewers let somebody run on until they hear of a stop, through walls, too: a client that hangs sends none. He is where it last told.
    /// </summary>
    protected internal override void Tick(Place place)
    {
        foreach (var player in place.Players)
        {
            Halt(player);
            Halt(PetOf(player));
        }

        static void Halt(Figure? figure)
        {
            if (figure is { IsAdrift: true }) figure.StandAt(figure.Course.From, figure.Facing);
        }
    }

    [On]
    void Move(Player player, CGSendMove step)
    {
        var from = player.Course.From;
        if (!Run(player, step.Pos, step.Direction)) return;
        player.Did(new Stepped());
        Get<Portals>().Follow(player, from);
    }

    [On]
    void Stop(Player player, CGStopMove step)
    {
        var from = player.Course.From;
        if (Stand(player, step.StopPos, step.StopDirection)) Get<Portals>().Follow(player, from);
    }

    [On] static void Turn(Player player, CGChangeDirection step) => Turn(player, step.StopDirection);

    [On] void MovePet(Player player, CGPetSendMove step) => Run(PetOf(player), step.Pos, step.Direction);
    [On] void StopPet(Player player, CGPetStopMove step) => Stand(PetOf(player), step.StopPos, step.StopDirection);
    [On] static void TurnPet(Player player, CGPetChangeDirection step) => Turn(PetOf(player), step.StopDirection);

    /// <summary>Somebody who stands at a link may ask to be put through it.</summary>
    [On]
    void Cross(Player player, CGResetPos wish)
    {
        const float reach = 10;
        var link = Tables.Get<LinkRow>(wish.SceneLinkId);
        Require(IsSteered(player) && link.InSceneId == player.Place!.Scene.Id && player.DistanceTo(link.InPos) <= reach, Refusal.Silent);
        Get<Portals>().Pass(player, link);
    }

    static Figure? PetOf(Player player) => player.IsLoading ? null : player.Note<Companion>().Pet;

    /// <summary>What a loading client still reports belongs to the scene before.</summary>
    static bool IsSteered([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] Figure? figure) =>
        figure is { Place: not null, IsAlive: true } and not Player { IsLoading: true };

    static void Turn(Figure? figure, Vector3Info facing)
    {
        if (IsSteered(figure)) figure.Turn(facing.ToGround());
    }

    bool Run(Figure? figure, Vector3Info place, Vector3Info heading)
    {
        if (!IsSteered(figure) || !Believe(figure, place)) return false;
        if (figure.Sheet[Stat.CanMove] == 0) figure.StandAt(place.ToGround(), heading.ToGround());
        else figure.RunFrom(place.ToGround(), heading.ToGround());
        return true;
    }

    bool Stand(Figure? figure, Vector3Info place, Vector3Info facing)
    {
        if (!IsSteered(figure) || !Believe(figure, place)) return false;
        figure.StandAt(place.ToGround(), facing.ToGround());
        return true;
    }

    bool Believe(Figure figure, Vector3Info place)
    {
        var allowance = figure.Note<Allowance>();
        float seconds = (Clock.Now - allowance.At) / 1000f;
        float pace = figure.Sheet[Stat.CanMove] == 0 && allowance.At > 0 ? 0 : figure.Speed * haste;
        allowance.Metres = Math.Min(allowance.Metres + pace * seconds, figure.Speed * savedSeconds + leeway);
        allowance.At = Clock.Now;
        float gone = Vector2.Distance(figure.Course.From, place.ToGround());
        if (gone > allowance.Metres || !figure.Place!.Ground.CanStand(place.ToGround()))
        {
            figure.JumpTo(figure.Position);
            return false;
        }
        allowance.Metres -= gone;
        figure.Height = place.ToHeight();
        return true;
    }
}
