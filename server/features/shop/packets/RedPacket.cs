namespace Server;

/// <summary>Who may take from a packet. A title's packet has nobody until its owner hands it out.</summary>
public enum PacketAudience { Nobody, World, WarGroup }

/// <summary>An amount in random shares.</summary>
public sealed class RedPacket
{
    const int ofTitle = 1, ofPlayer = 2;

    public sealed record Share(long Player, string Name, int Money);

    public long Id, Sender, Group, Ends;
    public string SenderName = "", Blessing = "";
    public int Profession, Row, Money, Count;

    /// <summary>The title that has brought it; 0 for a paid one.</summary>
    public int Glory;

    public Stat Currency;
    public PacketAudience Audience;
    public List<Share> Shares = [];

    int Kind => Glory != 0 ? ofTitle : ofPlayer;

    public bool IsEmpty() => Shares.Count >= Count;

    public int Rest() => Money - Shares.Sum(share => share.Money);

    public bool HasPaid(Player player) => Shares.Exists(share => share.Player == player.Id);

    /// <summary>Up to twice the even share, so that the first and the last expect the same; each later one keeps a coin.</summary>
    public int Draw(Dice dice)
    {
        int rest = Rest(), takers = Count - Shares.Count;
        return takers == 1 ? rest : dice.Roll(1, Math.Min(2 * rest / takers - 1, rest - (takers - 1)));
    }

    public RedPackSimpleInfo Listed(Player reader, string title)
    {
        const int unopened = 0, taken = 1, missed = 2;
        int state = HasPaid(reader) ? taken : IsEmpty() ? missed : unopened;
        return new() { Uid = Id, OperaType = Kind, Name = title, Desc = Blessing, PlayerName = SenderName, State = state, OutTime = Ends };
    }

    public PlayerRedPackInfo Own(Player sender, string title) => new()
    {
        Uid = Id, OperaType = Kind, Name = title, Desc = Blessing, MoneyType = (int)Currency, Money = Money, OutTime = Ends,
        IsSend = Audience == PacketAudience.Nobody ? 0 : 1, State = IsEmpty() ? 1 : 0, IsTake = HasPaid(sender) ? 1 : 0,
    };

    public RedPackInfo Detail()
    {
        var detail = new RedPackInfo
        {
            Uid = Id, OperaType = Kind, Name = $"{Glory}", Desc = Blessing, PlayerName = SenderName, Profession = Profession,
            MoneyType = (int)Currency, Money = Money, Num = Count,
        };
        foreach (var share in Shares) detail.AddInfo(new() { PlayerId = share.Player, PlayerName = share.Name, TakeMoney = share.Money });
        return detail;
    }
}
