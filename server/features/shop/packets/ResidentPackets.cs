namespace Server;

/// <summary>Residents send the world a packet soon after a player has come and then hourly, and take their shares of all packets.</summary>
sealed class ResidentPackets : Feature
{
    const int secondsToFirst = 90, secondsBetween = 3600, quickest = 4, slowest = 60;

    /// <summary>Of their own packets, for the slow. Where several players can take from a player's, they leave each his share.</summary>
    const int sharesLeftOver = 2;

    static readonly int[] blessings = [Texts.Packet_SafeRoads, Texts.Packet_GoodTrade, Texts.Packet_Tea, Texts.Packet_Lamps];

    [Table("ResidentPacket")]
    sealed record GiftRow(int Packet, int Shares, int Money);

    sealed class TownGifts
    {
        public long Next;
    }

    [On]
    void Begin(Player player, ResidentsWoke deed) =>
        Clock.At(Math.Max(Store.Get<TownGifts>(player.Realm.Id).Next, Clock.In(secondsToFirst)), () => Give(player.Realm));

    [On]
    void Reach(Player sender, SentPacket deed)
    {
        var packet = deed.Packet;
        var takers = World.ResidentsOn(sender.Realm).FindAll(resident => Get<RedPackets>().IsFor(resident, packet));
        int players = World.RealOn(sender.Realm).Count(player => Get<RedPackets>().IsFor(player, packet));
        int leftOver = sender.IsResident ? sharesLeftOver : players > 1 ? players : 0;
        for (int left = packet.Count - leftOver; left > 0 && takers.Count > 0; left--)
        {
            var taker = Dice.Pick(takers);
            takers.Remove(taker);
            Clock.After(Dice.Roll(quickest, slowest), () => taker.Ask(new CGTakeRedPackMsg { Uid = packet.Id }));
        }
    }

    /// <summary>Each login sets an alarm; only the first that rings in an hour goes on.</summary>
    void Give(Realm realm)
    {
        var (gifts, residents) = (Store.Get<TownGifts>(realm.Id), World.ResidentsOn(realm));
        if (gifts.Next > Clock.Now || World.Playing(realm) == 0 || residents.Count == 0) return;
        gifts.Next = Clock.In(secondsBetween);
        Clock.At(gifts.Next, () => Give(realm));

        var (sender, gift) = (Dice.Pick(residents), Dice.Pick(Tables.All<GiftRow>()));
        var packet = Get<RedPackets>().Fill(sender, Tables.Get<PacketRow>(gift.Packet), gift.Shares, gift.Money);
        packet.Blessing = $"_MESSAGE_{Dice.Pick(blessings)}";
        Get<RedPackets>().HandOut(sender, packet, PacketAudience.World);
    }
}
