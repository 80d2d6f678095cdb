/*
 * Carries a red packet from its filling to its end. Fill puts it into the realm's stored list with
 * no audience; HandOut opens it, starts its day and announces it. A paid packet passes through
 * both in one request, while one that comes with a title is filled by Grant and waits for its
 * owner's request. Take then draws one share per player until none are left. The list is reached
 * through Packets, which first clears out what has expired, so expiry happens on access and not on
 * a timer.
 */
namespace Server;

/// <param name="Num">The fewest shares.</param>
/// <param name="Money">The smallest amount.</param>
[Table("RedPack")]
sealed record PacketRow(int Id, int Num, int NumMax, Stat MoneyType, Stat ExMoneyType, int Money, int MoneyMax, int RankNumBase);

/// <summary>The player has handed a packet out.</summary>
public sealed record SentPacket(RedPacket Packet) : Deed;

/// <summary>Keeps a realm's red packets for a day, draws their shares, and counts what each player takes and gives.</summary>
sealed class RedPackets : Feature
{
    public const int JadeRow = 10000, GoldRow = 10001;
    const int mostTaken = 2302, mostJade = 2303, mostGold = 2304;
    const int widestBlessing = 80, restReturned = 60001, ranking = 41;

    sealed class RealmPackets
    {
        public List<RedPacket> All = [];
    }

    /// <summary>
    /// Renew zeroes Taken, Jade and Gold when the day turns; Points keep growing, for the ranking.
    /// </summary>
    sealed class PacketCounts
    {
        public int Taken, Jade, Gold;
        public long Points;
    }

    /// <summary>Makes a packet that nobody may take from yet.</summary>
    public RedPacket Fill(Player sender, PacketRow row, int shares, int money)
    {
        var packet = new RedPacket
        {
            Id = Store.NextId(), Sender = sender.Id, SenderName = sender.Name, Profession = sender.Role.Profession, Row = row.Id,
            Currency = row.ExMoneyType, Count = shares, Money = money,
        };
        Packets(sender.Realm).Add(packet);
        return packet;
    }

    public void HandOut(Player sender, RedPacket packet, PacketAudience audience)
    {
        if (audience == PacketAudience.WarGroup) packet.Group = Need(Get<WarGroups>().Of(sender), Texts.Packet_NeedsWarGroup).Id;
        (packet.Audience, packet.Ends) = (audience, Clock.Now + TimeSpan.MillisecondsPerDay);
        sender.Send(new GCSendRedPackResult { Result = 1 });
        // Only real players are told here; residents hear of the packet through the SentPacket
        // deed below.
        foreach (var reader in World.RealOn(sender.Realm).Where(reader => IsFor(reader, packet)))
            if (reader == sender || Get<Knocks>().Reaches(sender, reader, quietly: true))
                reader.Send(new GCPushNewRedPackMsg { Uid = packet.Id });
        // Comes last because ResidentPackets tests IsFor on hearing it, and that is false while
        // the audience is still Nobody.
        sender.Did(new SentPacket(packet));
    }

    /// <summary>
    /// A player without a war group yields null, which equals no stored Group. Membership is looked
    /// up at each call, so whoever leaves the group can no longer take.
    /// </summary>
    public bool IsFor(Player player, RedPacket packet) => !Get<Friends>().Blocks(player, packet.Sender)
        && (packet.Audience == PacketAudience.World
            || packet.Audience == PacketAudience.WarGroup && packet.Group == Get<WarGroups>().Of(player)?.Id);

    protected internal override void Start() => Get<Rankings>().Add(ranking,
        player => player.IsResident ? Rankings.Rival(player, ranking, best: 20000) : player.Kept<PacketCounts>().Points,
        (row, _, points) => row.Param5 = int.CreateSaturating(points));

    [On]
    void Send(Player player, CGSendRedPackMsg wish)
    {
        Call.IfRefused(new GCSendRedPackResult { Result = 0 });
        var audience = (PacketAudience)wish.PlatType;
        // The audience is a client's number cast to the enum, and a cast accepts undefined values;
        // this also keeps Nobody out.
        Require(wish.TempId is JadeRow or GoldRow && audience is PacketAudience.World or PacketAudience.WarGroup, Refusal.NoClick);
        var (row, counts) = (Tables.Get<PacketRow>(wish.TempId), player.Kept<PacketCounts>());
        // A reference to the counter itself, so that raising it below changes the kept count.
        ref int given = ref row.Id == GoldRow ? ref counts.Gold : ref counts.Jade;
        int allowance = Tables.Setting<int>(row.Id == GoldRow ? mostGold : mostJade) - given;
        Require(allowance > 0 && wish.Money <= allowance, Texts.Packet_AllowanceUsed);
        // The minimum sinks to what is left of the allowance, or a small remainder could never be
        // spent: with a limit of 1000, 950 given and a minimum of 100, exactly 50 is accepted.
        Require(wish.Num >= row.Num && wish.Num <= row.NumMax && wish.Money >= Math.Min(row.Money, allowance)
            && wish.Money <= row.MoneyMax, Refusal.NoClick);
        // Draw gives each share at least one coin, so 10 shares need 10 coins or more.
        Require(wish.Money >= wish.Num, Texts.Packet_TooThin);
        string blessing = Writing.Judge(wish.Desc, widestBlessing);

        player.Trade(pay: Goods.Money(row.MoneyType, wish.Money));
        given += wish.Money;
        counts.Points += (long)wish.Money * row.RankNumBase;
        var packet = Fill(player, row, wish.Num, wish.Money);
        packet.Blessing = blessing;
        HandOut(player, packet, audience);
        TellPoints(player);
    }

    [On]
    void Send(Player player, CGSendRedPackSystemMsg wish)
    {
        Call.IfRefused(new GCSendRedPackResult { Result = 0 });
        var packet = Need(Packets(player.Realm).Find(packet => packet.Id == wish.Uid && packet.Sender == player.Id), Texts.Packet_Gone);
        // A second handing out would start the packet's day anew.
        Require(packet.Audience == PacketAudience.Nobody, Texts.Packet_SentAlready);
        HandOut(player, packet, PacketAudience.WarGroup);
    }

    [On]
    void List(Player player, CGViewRedPackListMsg wish)
    {
        var counts = player.Kept<PacketCounts>();
        var lists = new GCViewRedPackListResult { HadNum = counts.Taken, JinBiNum = counts.Gold, YuanBaoNum = counts.Jade };
        foreach (var packet in Packets(player.Realm))
        {
            string title = Tables.Find<GloryRow>(packet.Glory) is { } glory ? Tables.InAllLanguages(glory.NameId) : "";
            if (packet.Sender == player.Id) lists.AddSelfInfo(packet.Own(player, title));
            if (!IsFor(player, packet)) continue;
            if (packet.Audience == PacketAudience.World) lists.AddWorldInfo(packet.Listed(player, title));
            else lists.AddWarGroupinfo(packet.Listed(player, title));
        }
        player.Send(lists);
    }

    /// <summary>Who can have no share just looks in.</summary>
    [On]
    void Take(Player player, CGTakeRedPackMsg wish)
    {
        Call.IfRefused(new GCTakeRedPackResult { Result = 0 });
        var packet = Need(Packets(player.Realm).Find(packet => packet.Id == wish.Uid), Texts.Packet_Gone);
        bool isForHim = IsFor(player, packet);
        // The sender may look into a packet he has handed out even when he can't take from it, as
        // after leaving the war group.
        Require(isForHim || packet.Sender == player.Id && packet.Audience != PacketAudience.Nobody, Texts.Packet_Gone);
        if (isForHim && !packet.IsEmpty() && !packet.HasPaid(player))
        {
            var counts = player.Kept<PacketCounts>();
            Require(player.IsResident || counts.Taken < Tables.Setting<int>(mostTaken), Texts.REDPACKET_ROBOT_MAX);
            counts.Taken++;
            // Draw must run before the share is added, since it counts the shares still open. For
            // 100 coins in 4 shares the first roll's upper bound is 49; if it gives 30, the next
            // one's is 45. The IsEmpty check above keeps that count from being 0, by which Draw
            // would divide.
            int share = packet.Draw(Dice);
            packet.Shares.Add(new(player.Id, player.Name, share));
            player.Trade(get: Goods.Money(packet.Currency, share));
            player.Send(new GCTakeRedPackResult { Result = 1 });
            Get<Knocks>().Answered(player, packet.Sender, yes: true);
        }
        player.Send(new GCViewRedPackResult { RedPackInfo = packet.Detail() });
    }

    /// <summary>Told or not, it waits among his own packets.</summary>
    [On]
    void Grant(Player player, EarnedGlory deed)
    {
        if (player.IsResident || Tables.Find<PacketRow>(Tables.Get<GloryRow>(deed.Id).RedPack) is not { } row) return;
        var packet = Fill(player, row, row.Num, row.Money);
        packet.Glory = deed.Id;
        if (Server.Settings.OffersPopUp) player.Send(new GCSendSysRedPackMsg { Uid = packet.Id, GloryId = deed.Id });
    }

    [On]
    static void Renew(Player player, DayTurned deed)
    {
        var counts = player.Kept<PacketCounts>();
        counts.Taken = counts.Jade = counts.Gold = 0;
    }

    [Tells(Arrival.Shop)]
    static void TellPoints(Player player) =>
        player.Send(new GCPushRebBagPoint { Point = int.CreateSaturating(player.Kept<PacketCounts>().Points) });

    /// <summary>Those whose day is over go first, and what is left in a paid one returns to its sender.</summary>
    List<RedPacket> Packets(Realm realm)
    {
        var all = Store.Get<RealmPackets>(realm.Id).All;
        // A packet not yet handed out has Ends at 0 and would pass for expired, hence the audience
        // test. FindAll returns a new list, which lets the loop remove from the stored one.
        foreach (var old in all.FindAll(packet => packet.Audience != PacketAudience.Nobody && packet.Ends <= Clock.Now))
        {
            all.Remove(old);
            // Shares are paid in ExMoneyType, but the rest goes back in MoneyType, with which the
            // sender paid: 100 less shares of 30 and 20 returns 50.
            if (old.Glory == 0 && old.Rest() > 0 && Server.Players.Character(realm, old.Sender) is { IsResident: false } sender)
                Get<Mail>().Send(sender, restReturned, Goods.Money(Tables.Get<PacketRow>(old.Row).MoneyType, old.Rest()));
        }
        return all;
    }
}
