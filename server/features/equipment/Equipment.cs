namespace Server;

/// <summary>What was done to a worn piece, as clients number it.</summary>
public enum PieceAction { Wear = 1, TakeOff, Strengthen, Refine, Wash, Inherit, Advance, Rebuild }

/// <summary>A player has put on, taken off or worked on a piece; a strengthening may have failed.</summary>
/// <param name="Times">0 for keeping what a wash has brought.</param>
public sealed record ChangedPiece(PieceAction Action, int Times) : Deed;

/// <summary>The pieces that a character wears, by part.</summary>
public sealed class Worn
{
    public Dictionary<int, Piece> Pieces = [];
}

/// <summary>Puts pieces on and takes them off, and gives their wearer their attributes and looks.</summary>
public sealed class Equipment : Feature
{
    const int done = 1;

    /// <summary>The function that opens each <see cref="Upgrade"/>.</summary>
    static readonly int[] functions = [400, 401, 402, 403, 406, 407];

    /// <summary>The worn piece that a client wants upgraded; the request is refused unless function and row allow it.</summary>
    public Piece For(Upgrade upgrade, Player player, int part, long pid)
    {
        RequireOpen(upgrade, player);
        var piece = At(player, part, pid);
        Require(Tables.Get<PieceRow>(piece.Id).Allows(upgrade), Refusal.NoClick);
        return piece;
    }

    public void RequireOpen(Upgrade upgrade, Player player) => Get<Functions>().RequireOpen(player, functions[(int)upgrade]);

    /// <summary>Ends every change of a worn piece: rates it anew and tells the client, who hears of his attributes afterwards.</summary>
    public void Changed(Player player, Piece piece, PieceAction action, bool succeeded = true, int times = 1)
    {
        piece.Rate(Tables);
        KeepLooks(player);
        var record = piece.Record(worn: action != PieceAction.TakeOff);
        player.Send(new GCPushEquipInfo { Result = done, Action = (int)action, Sresult = succeeded ? 1 : 0, EquipInfo = record });
        player.Did(new ChangedPiece(action, times));
    }

    /// <summary>Dresses a character who isn't in the world yet.</summary>
    public void Outfit(Player player, PieceRow row)
    {
        player.Kept<Worn>().Pieces[row.Part] = Piece.Plain(Tables, row.Id, Store.NextId());
        KeepLooks(player);
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (var piece in player.Kept<Worn>().Pieces.Values) piece.AddTo(sums, Tables);
    }

    protected internal override void Dress(ChangeEquipInfo looks, Player player)
    {
        (looks.WeaponId, looks.Clothes) = (player.Role.Weapon, player.Role.Clothes);
        if (!looks.HasWeaponSLv) looks.WeaponSLv = player.Role.WeaponLevel;
    }

    [Tells(Arrival.Equipment)]
    static void Tell(Player player)
    {
        var all = new GCPushInitEquipInfoList();
        foreach (var piece in player.Kept<Worn>().Pieces.Values) all.AddEquipInfo(piece.Record(worn: true));
        player.Send(all);
    }

    /// <summary>The bag's pushes go first: the client looks for the old piece there when it offers to inherit.</summary>
    [On]
    void Wear(Player player, CGWearEquip wish)
    {
        var stack = player.Kept<Bag>().At(wish.Gid, wish.Pid);
        var piece = Need(stack.Piece, Refusal.NoClick);
        var row = Tables.Get<PieceRow>(piece.Id);
        Require(row.Fits(player.Role.Profession), Texts.EquipNotForYou);
        Require(row.Level <= player.Level, Texts.EquipLevelTooLow, row.Level);
        player.Kept<Bag>().TakeOut(player, stack, 1);
        var worn = player.Kept<Worn>().Pieces;
        if (worn.Remove(row.Part, out var old)) PutAway(player, old);
        worn[row.Part] = piece;
        Changed(player, piece, PieceAction.Wear);
    }

    /// <summary>The bag's push goes first, or the client would offer to put the piece on again.</summary>
    [On]
    void TakeOff(Player player, CGOffEquip wish)
    {
        var piece = At(player, wish.Gid, wish.Pid);
        player.Kept<Worn>().Pieces.Remove(wish.Gid);
        PutAway(player, piece);
        Changed(player, piece, PieceAction.TakeOff);
    }

    [On]
    static void Show(Player player, Inspected deed)
    {
        foreach (var piece in player.Kept<Worn>().Pieces.Values) deed.View.AddEquipInfo(piece.Record(worn: true));
    }

    /// <summary>What no longer fits becomes its like for the new profession, with all that was done to it.</summary>
    [On]
    void Exchange(Player player, ChangedProfession deed)
    {
        foreach (var piece in player.Kept<Worn>().Pieces.Values)
        {
            var old = Tables.Get<PieceRow>(piece.Id);
            if (old.Fits(player.Role.Profession)) continue;
            var like = Need(Tables.All<PieceRow>().FirstOrDefault(row =>
                row.Fits(player.Role.Profession) && (row.Part, row.Level, row.BindingWay) == (old.Part, old.Level, old.BindingWay)),
                    Refusal.NoClick);
            var rolls = old.Ranges.Keys.Select(stat => piece.Values.GetValueOrDefault(stat)).ToList();
            piece.Values = like.Ranges.Index().ToDictionary(
                range => range.Item.Key,
                range => Math.Clamp(rolls.ElementAtOrDefault(range.Index), range.Item.Value[0], range.Item.Value[1]));
            piece.Id = like.Id;
            piece.Rate(Tables);
        }
        KeepLooks(player);
    }

    static Piece At(Player player, int part, long pid)
    {
        var piece = Need(player.Kept<Worn>().Pieces.GetValueOrDefault(part), Refusal.Silent);
        Require(piece.Pid == pid, Refusal.Silent);
        return piece;
    }

    static void PutAway(Player player, Piece piece)
    {
        var stack = new BagStack { Pid = piece.Pid, Kind = EnumBID.Equip, Id = piece.Id, Count = 1, Bound = true, Piece = piece };
        player.Kept<Bag>().PutIn(player, stack, GoodsSource.WearOrOff);
    }

    /// <summary>The login shows a character from its role alone.</summary>
    static void KeepLooks(Player player)
    {
        var (worn, role) = (player.Kept<Worn>().Pieces, player.Role);
        var (weapon, coat) = (worn.GetValueOrDefault(PieceRow.Weapon), worn.GetValueOrDefault(PieceRow.Coat));
        (role.Weapon, role.WeaponLevel, role.Clothes) = (weapon?.Id ?? 0, weapon?.Strengthened ?? 0, coat?.Id ?? 0);
    }
}
