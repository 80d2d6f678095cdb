/*
 * Runs the flags as devices that players gather, carry and bring home. RaiseAll sets them up when
 * the battle begins; the Gathered event moves one from the ground into the bearer's Burden note,
 * and Tick then watches how near he is to his own camp's stand. Delivery, death and leaving all go
 * through Drop, which empties the note and sets an alarm to raise a new flag of the same camp.
 * Raising, taking and scoring all depend on Battlefields.Raging, so they stop with the fight.
 */
namespace Server;

/// <summary>The three flags on the wall. One brought to the bearer's stand scores; then, or when he falls, it goes back.</summary>
sealed class BattleFlags : Feature
{
    const float homeWithin = 5, secondsAway = 15, secondsBetweenMarks = 1;

    /// <param name="camp">Whose it is.</param>
    internal sealed class Flag(GameServer server, int sid, int camp) : Device(server, EnumBID.Flag, sid)
    {
        public int Camp => camp;
    }

    sealed class Burden
    {
        /// <summary>
        /// Null while he carries nothing. Write it through Load, which also shows the change to
        /// others.
        /// </summary>
        public Flag? Flag;
        public long NextMark;
    }

    Battlefields Fields => Get<Battlefields>();

    public static Flag? CarriedBy(Figure figure) => figure is Player { Place.IsCopy: true } ? figure.Note<Burden>().Flag : null;

    public void RaiseAll(Place place)
    {
        foreach (int camp in (int[])[Battle.Red, Battle.Nobody, Battle.Blue]) Raise(place, camp);
    }

    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        if (CarriedBy(figure) is { } flag) record.FlagSid = flag.Sid;
    }

    protected internal override void Tick(Place place)
    {
        if (Fields.Raging(place) is null) return;
        foreach (var bearer in place.Players)
        {
            if (CarriedBy(bearer) is not { } flag || Armies.PostOf(bearer) is not { Camp: var camp }) continue;
            // The stand is that of the bearer's camp, not of the flag's.
            if (bearer.DistanceTo(Fields.Row.StandOf(camp)) <= homeWithin) Deliver(bearer, flag, camp);
            else if (Clock.Now >= bearer.Note<Burden>().NextMark)
            {
                bearer.Note<Burden>().NextMark = Clock.In(secondsBetweenMarks);
                Battlefields.Announce(place, Mark(flag, bearer));
            }
        }
    }

    [On]
    void Take(Player player, Gathered deed)
    {
        if (deed.Device is not Flag flag || flag.Place != player.Place || Fields.Raging(flag.Place) is null) return;
        Require(Armies.PostOf(player) is { } post && post.Camp != flag.Camp, Texts.GreatWall_OwnFlag);
        Require(CarriedBy(player) is null, Texts.GreatWall_HasFlag);
        flag.Remove();
        Load(player, flag);
        player.Send(new GCPickupFlag());
        player.Tip(Texts.GreatWall_CarryHome);
        if (flag.Camp != Battle.Nobody)
            Notify(player.Place!, flag.Camp == Battle.Red ? Texts.GreatWall_RedFlagTaken : Texts.GreatWall_BlueFlagTaken);
    }

    [On] void Fall(Player player, Died deed) => Drop(player, player.Place!);
    [On] void Leave(Player player, Left deed) => Drop(player, deed.Place);

    [On]
    void Arrive(Player player, EnteredInstance deed)
    {
        if (deed.Instance.Host != Fields) return;
        // Finds the flags on the ground. A carried one has been removed from the place, and its
        // mark comes with the bearer's next one from Tick.
        foreach (var flag in deed.Place.Things.OfType<Flag>()) player.Send(Mark(flag, flag));
    }

    void Deliver(Player bearer, Flag flag, int camp)
    {
        // Goes first, so that the burden is gone before points are given and the next tick can't
        // score the same flag again.
        Drop(bearer, bearer.Place!);
        Notify(bearer.Place!, camp == Battle.Red ? Texts.GreatWall_RedScores : Texts.GreatWall_BlueScores);
        Fields.Score(bearer, flag.Camp == Battle.Nobody ? Fields.Row.ColorlessScore : Fields.Row.FlagScore);
    }

    void Drop(Player bearer, Place place)
    {
        // Fall and Leave also call this for players without a flag, and then nothing happens.
        if (!place.IsCopy || bearer.Note<Burden>().Flag is not { } flag) return;
        Load(bearer, null);
        Battlefields.Announce(place, new GCPushMapFlagDel { Id = flag.Id });
        Clock.After(secondsAway, () => Raise(place, flag.Camp));
    }

    void Raise(Place place, int camp)
    {
        // The alarm from Drop may ring after the battle has ended or the place has closed; the
        // flag then stays away.
        if (place.IsClosed || Fields.Raging(place) is null) return;
        var flag = place.Add(new Flag(Server, Fields.Row.FlagOf(camp), camp), Fields.Row.StandOf(camp), facing: -Vector2.UnitX);
        Battlefields.Announce(place, Mark(flag, flag));
    }

    static void Load(Player bearer, Flag? flag)
    {
        bearer.Note<Burden>().Flag = flag;
        bearer.Show(new GCFreashPlayerAttr { CharInfo = new() { ObjId = bearer.Id, FlagSid = flag?.Sid ?? 0 } });
    }

    static void Notify(Place place, int text) => Battlefields.Announce(place, new GCBroadcastGreatWallNotice { MsgId = text });

    /// <summary>
    /// The id stays the flag's while a bearer gives the position, so the same mark moves along with
    /// him.
    /// </summary>
    static GCPushMapFlagPos Mark(Flag flag, Thing where) => new() { Id = flag.Id, Sid = flag.Sid, Pos = where.Position.ToWire() };
}
