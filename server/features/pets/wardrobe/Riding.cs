namespace Server;

/// <summary>Puts players on their mounts, which carry them faster, and takes them off.</summary>
public sealed class Riding : Feature
{
    const int function = 6, getOn = 1;

    [Table("SceneMap")]
    sealed record GroundRow(bool Usehorse);

    /// <summary>It outlasts the server, as his client stays mounted, too.</summary>
    sealed class Saddle { public int Mount; }

    /// <summary>0 on foot.</summary>
    public static int MountOf(Player player) => player.Kept<Saddle>().Mount;

    public static void Dismount(Player player) => Seat(player, 0);

    public bool MayRide(Place place) => Tables.Get<GroundRow>(place.Scene.Id).Usehorse;

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is Player player && MountOf(player) is > 0 and var mount)
            sums.AddPercent(Stat.Speed, Tables.Get<LookRow>(mount).MoveSpeed);
    }

    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        if (figure is Player { IsResident: false } player) record.MountID = MountOf(player);
    }

    [On]
    void Ride(Player player, CGGetMountMsg wish)
    {
        int mount = wish.State == getOn ? player.Kept<Closet>().Mounts.Worn : 0;
        if (wish.State == getOn)
        {
            Get<Functions>().RequireOpen(player, function);
            Require(mount > 0, Texts.Mount_Not_Equip);
            Require(player.IsAlive && !player.IsFighting, Texts.NoRidingInFight);
            Require(Transformations.FormOf(player) == 0, Texts.Transform_ING);
            Require(MayRide(Need(player.Place, Refusal.Silent)), Texts.NoRidingHere);
        }
        Seat(player, mount);
        player.Send(new GCGetMountResult { Result = 1, MountId = mount });
    }

    [On]
    static void Change(Player player, ChangedLook deed)
    {
        if (MountOf(player) > 0) Seat(player, player.Kept<Closet>().Mounts.Worn);
    }

    [On]
    static void Fall(Player player, Died deed) => Dismount(player);

    [On]
    void Arrive(Player player, Entered deed)
    {
        if (MountOf(player) > 0 && !MayRide(deed.Place)) Dismount(player);
    }

    static void Seat(Player player, int mount)
    {
        if (MountOf(player) == mount) return;
        player.Kept<Saddle>().Mount = mount;
        player.Show(new GCFreashPlayerAttr { CharInfo = new() { ObjId = player.Id, MountID = mount } });
    }
}
