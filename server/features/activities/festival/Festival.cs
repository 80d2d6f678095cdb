/*
 * Runs the gift festival of activity 1114, in which a player pays for a gift and a friend on his
 * realm gets it counted. Send checks and charges, then Give raises the sender's sent count and the
 * friend's received count, both kept on the characters under the run's number. Score reads those
 * counts for the pushes, for the two rankings that Start registers, and for Reward, which mails
 * prizes by place when the run ends.
 */
namespace Server;

/// <summary>Lets friends send each other gifts, ranks who sent and who got most, and mails the prizes when the festival is over.</summary>
sealed class Festival : Feature
{
    const int activity = 1114, sentList = 18, receivedList = 19, rivalsBest = 60, secondsToThank = 5;

    /// <param name="Condition">The ranking and the place that <paramref name="Reward"/> is for.</param>
    /// <param name="DescId1">Above 0 for a gift.</param>
    [Table("Festival")]
    sealed record FestivalRow(int[] Condition, Rewards? Reward, int MailId, int DescId1, int Itemid, int ItemQuantity);

    /// <summary>By the run's number. Those of past runs stay: who comes back late is still ranked against them.</summary>
    sealed class FestivalGifts
    {
        public Dictionary<int, int> Sent = [], Received = [];
    }

    /// <summary>
    /// Registers one ranking for each list. A player scores 0 while his realm has no run of the
    /// festival, and the score travels to clients in Param1.
    /// </summary>
    protected internal override void Start()
    {
        foreach (int list in (int[])[sentList, receivedList])
            Get<Rankings>().Add(list, player => Get<Operations>().Find(player.Realm, activity) is { } run ? Score(player, run, list) : 0,
                (row, _, score) => row.Param1 = (int)score);
    }

    [On]
    void Open(Player player, OperationOpened deed)
    {
        if (player.IsResident || deed.Run.Id != activity) return;
        var table = new GCOperateCandyConfig();
        foreach (var row in Tables.Pushed<OperateCandyInfo>("Festival")) table.AddOperateCandy(row);
        player.Send(table);
        Push(player, deed.Run);
    }

    [On]
    void Send(Player player, CGCandySendItem wish)
    {
        Call.IfRefused(new GCCandySendItemResult { Result = 0 });
        var run = Get<Operations>().Running(player, activity);
        // The client names a gift by its quantity alone, so two gift rows with the same
        // ItemQuantity couldn't be told apart: the first would be charged.
        var gift = Need(Tables.All<FestivalRow>().FirstOrDefault(row => row.DescId1 > 0 && row.ItemQuantity == wish.SendNum),
            Refusal.NoClick);
        Require(player.Kept<Contacts>().Friends.ContainsKey(wish.SendGuid), Texts.Festival_OnlyFriends);
        var friend = Need(Server.Players.Character(player.Realm, wish.SendGuid), Texts.Friend_Unknown);
        player.Trade(pay: Goods.Item(gift.Itemid, gift.ItemQuantity));
        Give(player, friend, run, gift.ItemQuantity);
        player.Send(new GCCandySendItemResult { Result = 1, SendNum = Score(player, run, sentList) });
        // A resident who is in the world gives one back after the delay. This calls Give directly,
        // so it costs no goods and can't set off another thanks.
        if (friend.IsResident && World.Find(friend.Id) is not null) Clock.After(secondsToThank, () => Give(friend, player, run, count: 1));
    }

    /// <summary>
    /// Counts a gift on both sides without charging anyone; Send takes the payment first. Just the
    /// receiver is pushed the new counts here, as the sender learns his from the result that Send
    /// returns.
    /// </summary>
    void Give(Player from, Player to, OperationRun run, int count)
    {
        foreach (var counts in (Dictionary<int, int>[])[Counts(from, sentList), Counts(to, receivedList)])
            counts[run.Number] = counts.GetValueOrDefault(run.Number) + count;
        Operations.Involve(to, run);
        Get<Friends>().BringCloser(from, to, count);
        Push(to, run);
        if (Get<Knocks>().ReachesInWords(from, to, quietly: true))
            Get<Chat>().Tell([to], ChatChannel.System, Texts.Festival_GotGift, from.Name, count);
    }

    /// <summary>
    /// Ranks each list by itself, so one player can win in both. A score of 0 earns no place, even
    /// where fewer have taken part than there are prizes.
    /// </summary>
    [On]
    void Reward(Player player, OperationEnded deed)
    {
        if (player.IsResident || deed.Run.Id != activity) return;
        foreach (int list in (int[])[sentList, receivedList])
        {
            if (Score(player, deed.Run, list) == 0) continue;
            // Scores are taken from the run that ended, not from whichever is running now, so a
            // late return is judged by the right gifts.
            int place = Get<Rankings>().PlaceOf(player, other => Score(other, deed.Run, list));
            // Condition has to be exactly the list and the place: [18, 3] is the third best
            // sender. A place without such a row gets no mail.
            if (Tables.All<FestivalRow>().FirstOrDefault(row => row.Condition.SequenceEqual([list, place])) is { Reward: { } prize } won)
                Get<Mail>().Send(player, won.MailId, prize.For(player), place);
        }
    }

    void Push(Player player, OperationRun run) =>
        player.Send(new GCPushCandyInfo { SendNum = Score(player, run, sentList), RecvNum = Score(player, run, receivedList) });

    /// <summary>
    /// Returns the stored dictionary, through which Give writes. Any list other than sentList means
    /// the received gifts.
    /// </summary>
    static Dictionary<int, int> Counts(Player player, int list) =>
        list == sentList ? player.Kept<FestivalGifts>().Sent : player.Kept<FestivalGifts>().Received;

    /// <summary>
    /// Residents get a rival's score on top of their real gifts. It is asked for with list times
    /// run number, for run 5 with 90 for sent and 95 for received, which keeps the two lists apart.
    /// </summary>
    static int Score(Player player, OperationRun run, int list) =>
        Counts(player, list).GetValueOrDefault(run.Number)
        + (player.IsResident ? (int)Rankings.Rival(player, list * run.Number, rivalsBest) : 0);
}
