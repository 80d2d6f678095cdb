namespace Server;

/// <summary>A character has another profession now. Features exchange what belonged to the old one; the client logs in anew.</summary>
public sealed record ChangedProfession(int From) : Deed;

/// <summary>A character has the other sex now; the client logs in anew.</summary>
public sealed record ChangedSex : Deed;

/// <summary>A character has another name now.</summary>
public sealed record Renamed(string Before) : Deed;

/// <summary>Gives a character another name, profession or sex, for a price.</summary>
sealed class Changes : Feature
{
    const int renameCost = 3026, professionPrice = 7006, sexPrice = 7007;       // settings
    const int ofProfession = 1, ofSex = 2;

    [Table("ProfessionChoice")]
    sealed record CareerRow(int Id, int Profession, int Sex);

    sealed class ChangesMade
    {
        public int Professions, Sexes;
    }

    [Tells(Arrival.Character)]
    static void Tell(Player player)
    {
        var made = player.Kept<ChangesMade>();
        player.Send(new GCLoginPushTransfer { CareerNum = made.Professions, SexNum = made.Sexes });
        player.Send(NameOf(player));        // he may have lost his line before he heard of it
    }

    static GCFreashPlayerAttr NameOf(Player player)
    {
        int kind = (int)player.Kind;        // clients take a name only from a record that says what it belongs to
        return new() { CharInfo = new() { ObjId = player.Id, Bid = kind, Sid = kind, CharName = player.Name } };
    }

    [On]
    void Rename(Player player, CGPlayerRenameMsg wish)
    {
        Call.IfRefused(new GCPlayerRenameResult { Result = 0 });
        string name = Server.Players.FreeName(player.Realm, wish.NewName, player.Id);
        Require(wish.PlayerID == player.Id && name != player.Name, Refusal.NoClick);
        player.Trade(pay: Tables.Setting<Goods>(renameCost));
        string before = player.Name;
        player.Role.Name = name;
        player.Show(NameOf(player));
        player.Send(new GCPlayerRenameResult { Result = 1 });
        player.Did(new Renamed(before));
    }

    [On]
    void Transfer(Player player, CGStartTransfer wish)
    {
        Call.IfRefused(new GCStartTransferResult { Result = 0, Operate = wish.Operate, TargetId = wish.TargetId });
        var (role, made, wanted) = (player.Role, player.Kept<ChangesMade>(), Tables.Get<CareerRow>(wish.TargetId));
        bool otherProfession = wanted.Profession != role.Profession, otherSex = wanted.Sex != role.Sex;
        Require((wish.Operate, otherProfession, otherSex) is (ofProfession, true, false) or (ofSex, false, true), Refusal.Silent);
        Require(!player.IsFighting && player.IsAlive, Texts.NoChangeInFight);
        player.Trade(pay: otherProfession ? Price(professionPrice, made.Professions++) : Price(sexPrice, made.Sexes++));
        int before = role.Profession;
        role.Career = wanted.Id;
        player.Send(new GCStartTransferResult { Result = 1, Operate = wish.Operate, TargetId = wish.TargetId });
        player.Did(otherProfession ? new ChangedProfession(before) : new ChangedSex());
        World.ForgetKeys(role.Account);     // with his old body he can't play on, also when his line breaks before he hears of it
    }

    /// <summary>Worked out as clients do, so that both come to the same jade.</summary>
    Goods Price(int setting, int changesMade) =>
        Goods.Money(Stat.YuanBao, (int)(Tables.Setting<int>(setting) * (changesMade switch { < 1 => 1f, 1 => 1.2f, _ => 1.44f })));
}
