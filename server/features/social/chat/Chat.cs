using System.Text.RegularExpressions;

namespace Server;

/// <summary>Carries lines to those on their channel, the sender too. Of a client's line it believes only the words.</summary>
public sealed partial class Chat : Feature
{
    const int loudspeaker = 40100602, widestLine = 160, widestShout = 100, linkWidth = 100, widestAsWritten = 3000;
    const int mostWaiting = 50, voice = 1;

    /// <summary>Seconds by which the line may bring two messages closer together.</summary>
    const int slack = 1;

    [Table("ChatCommon")]
    sealed record ChannelRow(int Slv, int Interval);

    sealed class ChatSettings
    {
        public int[] Hidden = [], Silent = [];
        public bool PlaysOnWifi;
    }

    /// <summary>Private lines that came while he was away.</summary>
    sealed class WaitingLines
    {
        public List<WaitingLine> Lines = [];
    }

    sealed record WaitingLine(long Seconds, string Body);

    sealed class Turns
    {
        public Dictionary<ChatChannel, long> Next = [];
    }

    /// <summary>For the channels of other features: who shares it with a player, he too; nobody when he isn't on it.</summary>
    public Dictionary<ChatChannel, Func<Player, IEnumerable<Player>>> Members { get; } = [];

    long Seconds => Clock.Now / 1000;

    /// <summary>Writes a row of the message table into the chat of some players.</summary>
    public void Tell(IEnumerable<Player> readers, ChatChannel channel, int text, params object[] words) =>
        Push(readers, new(-1, 0, "", channel, string.Join(',', [$"{text}", .. Harmless(words)])));

    /// <summary>Lets a row of the message table run across every screen of a realm.</summary>
    public void Announce(Realm realm, int text, params object[] words)
    {
        var push = new GCPushLamp();
        push.AddLampDatas(new LampData { MsgID = text, Content = string.Join(',', Harmless(words)) });
        foreach (var player in World.On(realm)) player.Send(push);
    }

    /// <summary>Says in a player's name what he has written elsewhere, whatever his turn on the channel. Nothing stays unsaid.</summary>
    public void Speak(Player player, ChatChannel channel, string? written, int widest = widestLine)
    {
        string words = Judge(written, widest);
        if (words != "") Push(Hearers(player, channel), LineOf(player, channel, words));
    }

    /// <summary>A name may hold anything, but must neither shift the other words nor become a colour or a link of the system's.</summary>
    static IEnumerable<string> Harmless(object[] words) => words.Select(word => $"{word}".Replace(',', '，').Replace('[', '［'));

    [On]
    void Say(Player player, CGSendChatMsg wish)
    {
        Call.IfRefused(new GCPushChatMsg { Channel = wish.Channel });       // gives him his words and his turn back
        var line = Checked(player, (ChatChannel)wish.Channel, wish.Content, widestLine);
        if (line.Channel == ChatChannel.Private) Whisper(player, line with { To = wish.TargetId });
        else Push(Hearers(player, line.Channel), line);
        if (line.Channel == ChatChannel.MakeTeam) Get<TeamResidents>().AnswerCall(player);
        if (line.Channel is ChatChannel.Team or ChatChannel.Gang) Get<SmallTalk>().AnswerAmongOwn(player, line.Channel);
    }

    [On]
    void Shout(Player player, CGUseTrumpetMsg wish)
    {
        Call.IfRefused(new GCPushChatMsg { Channel = (int)ChatChannel.World });
        var line = Checked(player, ChatChannel.World, wish.Content, widestShout);
        player.Trade(pay: Goods.Item(loudspeaker, 1));
        Push(World.On(player.Realm), line, horn: 1);
    }

    [On]
    static void Configure(Player player, CGShieldChannel wish)
    {
        var kept = player.Kept<ChatSettings>();
        (kept.Hidden, kept.Silent, kept.PlaysOnWifi) = (Known(wish.channelsList), Known(wish.autoPlayList), wish.Wifi != 0);
        TellSettings(player);

        static int[] Known(IEnumerable<int> channels) => [.. channels.Where(channel => Enum.IsDefined((ChatChannel)channel)).Distinct()];
    }

    [Tells(Arrival.Chat)]
    static void Arrive(Player player)
    {
        TellSettings(player);
        var waiting = player.Kept<WaitingLines>().Lines;
        if (waiting.Count == 0) return;
        var push = new GCPushChatMsg { Channel = (int)ChatChannel.Private };
        foreach (var line in waiting) push.AddChatInfos(new ChatInfo { SendTime = line.Seconds, Content = line.Body });
        player.Send(push);
        waiting.Clear();
    }

    static void TellSettings(Player player)
    {
        var kept = player.Kept<ChatSettings>();
        var setting = new GCSendChatSetting { Wifi = kept.PlaysOnWifi ? 1 : 0 };
        foreach (int channel in kept.Hidden) setting.AddChannels(channel);
        foreach (int channel in kept.Silent) setting.AddAutoPlay(channel);
        player.Send(setting);
    }

    /// <summary>However much it says of the thing, only the name is shown.</summary>
    [GeneratedRegex(@"\[msg:4:(?<fields>.*?)]", RegexOptions.IgnoreCase | RegexOptions.NonBacktracking)]
    private static partial Regex ThingLinks();

    /// <summary>Players send emoji, links to things, and voices; other tags are the game's.</summary>
    [GeneratedRegex(@"\[msg:(?![234]:|6:[^]:|]+\|\d+])", RegexOptions.IgnoreCase)]
    private static partial Regex TagsOfTheGame();

    ChatBody Checked(Player player, ChatChannel channel, string? body, int widest)
    {
        var row = Tables.Get<ChannelRow>((int)channel);
        var sent = Need(ChatBody.Read(body), Refusal.NoClick);
        Require(player.Level >= row.Slv, Texts.Chat_Level_Tips, row.Slv);
        string words = player.IsResident ? sent.Content        // names a text, which each reads in his own language
            : TeamCall(player, sent.Content) ?? Judge(sent.Content, widest);
        Require(words != "", Texts.Chat_Empty);
        var turns = player.Note<Turns>().Next;
        long wait = turns.GetValueOrDefault(channel) - Clock.Now;
        Require(wait <= 0, Texts.Chat_Cooldown, wait / 1000 + 1);
        turns[channel] = Clock.In(row.Interval - slack);
        return LineOf(player, channel, words) with { BodyType = sent.BodyType == voice ? voice : 0 };
    }

    string Judge(string? written, int widest)
    {
        string words = Writing.Judge(written ?? "", widestAsWritten);
        Require(!TagsOfTheGame().IsMatch(words) && ThingLinks().Matches(words).All(NamesThing), Texts.Chat_GameTag);
        Require(Writing.Width(ThingLinks().Replace(words, new string('#', linkWidth))) <= widest, Texts.Chat_Max);
        return words;
    }

    /// <summary>Clients leave a line empty whose link names nothing.</summary>
    bool NamesThing(Match link) =>
        link.Groups["fields"].Value.Split(':') is [_, var quality, var thing, ..] && int.TryParse(quality, out _)
        && thing.Split('|') is [var kind, var row, ..] && int.TryParse(kind, out int bid) && int.TryParse(row, out int id)
        && (EnumBID)bid switch
        {
            EnumBID.Item => Tables.Find<UsableRow>(id) is not null,
            EnumBID.Equip => Tables.Find<PieceRow>(id) is not null,
            _ => false,
        };

    /// <summary>The one token that clients write. Its numbers are the team's, whatever they say.</summary>
    string? TeamCall(Player player, string? words)
    {
        if (words?.StartsWith(Team.CallToken) != true || Get<Teams>().Of(player) is not { } team) return null;
        Require(!team.IsFull, Texts.Team_TeamFullCantMatch);
        return team.Call;
    }

    static ChatBody LineOf(Player player, ChatChannel channel, string words) => new(player.Id, 0, player.Name, channel, words)
    {
        Level = player.Level, PeakLevel = (int)player.Sheet[Stat.PeakLevel], VipLevel = (int)player.Sheet[Stat.VIPLevel],
        Touxian = (int)player.Sheet[Stat.HonorTitle], Job = player.Role.Profession, Sex = player.Role.Sex, Identity = CampOf(player),
    };

    static int CampOf(Player player) => player.Kept<Identity>().Camp;

    static int WallCampOf(Player player) => (int)player.Sheet[Stat.GreatWallCamp];

    List<Player> Hearers(Player player, ChatChannel channel)
    {
        var all = World.On(player.Realm);
        List<Player> hearers = [.. channel switch
        {
            ChatChannel.World or ChatChannel.MakeTeam => all,
            ChatChannel.Current => all.Where(other => other == player || other.View.Seen.Contains(player)),
            ChatChannel.Identity when CampOf(player) != 0 => all.Where(other => CampOf(other) == CampOf(player)),
            ChatChannel.War when WallCampOf(player) != 0 =>
                player.Place?.Players.Where(other => WallCampOf(other) == WallCampOf(player)) ?? [],
            _ => Members.GetValueOrDefault(channel)?.Invoke(player) ?? [],
        }];
        Require(hearers.Count > 0, channel switch
        {
            ChatChannel.Team => Texts.Chat_No_Team,
            ChatChannel.Gang => Texts.NoWarGroupYet,
            ChatChannel.Identity => Texts.Chat_No_Identity,
            _ => Refusal.NoClick,
        });
        return hearers;
    }

    void Whisper(Player player, ChatBody line)
    {
        Require(line.To != player.Id, Refusal.NoClick);
        var reader = Need(Server.Players.Character(player.Realm, line.To), Texts.Friend_Unknown);
        bool isHeard = Get<Knocks>().ReachesInWords(player, reader);
        Get<Friends>().Talked(player, reader);
        Push([player], line);
        if (!isHeard) return;
        if (World.Find(reader.Id) is { IsAway: false })
        {
            Push([reader], line);
            return;
        }
        var waiting = reader.Kept<WaitingLines>().Lines;
        if (waiting.Count == mostWaiting) waiting.Remove(waiting.GroupBy(SenderOf).MaxBy(lines => lines.Count())!.First());
        waiting.Add(new(Seconds, line.Write()));
    }

    static long? SenderOf(WaitingLine line) => ChatBody.Read(line.Body)?.From;

    /// <summary>Residents read only what is meant for them alone.</summary>
    void Push(IEnumerable<Player> readers, ChatBody line, int horn = 0)
    {
        var push = new GCPushChatMsg { Channel = (int)line.Channel };
        push.AddChatInfos(new ChatInfo { SendTime = Seconds, Content = line.Write(), Horn = horn });
        foreach (var reader in readers.Where(reader => !reader.IsResident || reader.Id == line.To)) reader.Send(push);
    }
}
