namespace Server;

/// <summary>How a resident spends the day.</summary>
public enum Pastime { Errands, Strolls, Chats, Hunts }

/// <summary>Who a resident is, and how he spends the day.</summary>
/// <param name="Spot">Where those who chat meet.</param>
/// <param name="WeaponLevel">How far its weapon looks strengthened.</param>
/// <param name="Identity">0 for none.</param>
[Table("Resident")]
public sealed record ResidentRow(
    int Id, string Chinese, string English, int Career, int Level, int Scene, Pastime Pastime, Vector2 Spot,
    int Mount, int Wing, int Flag, int WeaponLevel, int WarGroup, int Identity);

/// <summary>Follows a real player's login, when all residents are in the world.</summary>
public sealed record ResidentsWoke : Deed;

/// <summary>Brings a realm's residents into the world with its first real player, and gives them the looks of their rows.</summary>
public sealed class Residents : Feature
{
    /// <summary>A realm's characters by their rows.</summary>
    sealed class Roll
    {
        public Dictionary<int, long> Ids = [];
    }

    sealed class Part
    {
        public ResidentRow? Row;
    }

    /// <summary>None for a real player.</summary>
    public static ResidentRow? RowOf(Figure figure) => figure is Player { IsResident: true } ? figure.Note<Part>().Row : null;

    /// <summary>0 on foot: in a player's team, too, as nobody fights from the saddle.</summary>
    public int MountOf(Player resident) =>
        RowOf(resident) is { } row && resident.Place is { IsCopy: false } place && Get<Riding>().MayRide(place)
        && Get<Teams>().Of(resident) is not { HasRealPlayer: true } ? row.Mount : 0;

    protected internal override void Dress(ChangeEquipInfo looks, Player player)
    {
        if (RowOf(player) is not { } row) return;
        if (row.Wing != 0) looks.Wing = row.Wing;
        if (row.WeaponLevel != 0) looks.WeaponSLv = row.WeaponLevel;
    }

    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        if (RowOf(figure) is not { } row || figure.Place is not { IsCopy: false }) return;
        if (MountOf((Player)figure) is > 0 and var mount) record.MountID = mount;
        if (row.Flag != 0) record.FlagSid = row.Flag;
    }

    [On]
    void Wake(Player player, LoggedIn deed)
    {
        if (player.IsResident || !Server.Settings.Residents) return;
        foreach (var row in Tables.All<ResidentRow>()) Call.Then(() => Bring(player.Realm, row));
        Call.Then(() => player.Did(new ResidentsWoke()));
    }

    void Bring(Realm realm, ResidentRow row)
    {
        var ids = Store.Get<Roll>(realm.Id).Ids;
        if (Tables.Find<SceneRow>(row.Scene) is null) return;
        if (!ids.TryGetValue(row.Id, out long id))
        {
            string name = Words.Say(row.Chinese, row.English);
            if (Server.Players.Knows(realm, name)) return;      // a player was first
            ids[row.Id] = id = Server.Players.Create(realm, name, row.Career, row.Level, resident: true).Id;
        }
        if (World.Find(id) is not null) return;
        var resident = Server.Players.Character(realm, id)!;
        resident.Note<Part>().Row = row;
        var last = resident.Kept<Whereabouts>();
        (last.Scene, last.Line, last.Facing) = (row.Scene, 1, Dice.Direction());
        (last.Health, last.Mana) = (resident.Sheet[Stat.MaxHP], resident.Sheet[Stat.MaxMP]);
        last.Position = Get<Pastimes>().Goal(Places.Get(realm, row.Scene), resident, row);
        World.Bring(resident);
    }
}
