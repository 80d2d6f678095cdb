/*
 * Starts repeating timers at the first login and lets residents speak by making ordinary chat
 * requests in their names, so that their lines pass through Chat like a player's. Chatter picks a
 * speaker at intervals, AnswerAmongOwn and Answer pick one in reply to a player, and these paths
 * all end in Speak, which chooses the text. What happens to players goes out through Report, and
 * the calls of townsfolk go straight to one client. The list of lines already said is shared by
 * all realms and channels, so a line used on one counts as used on the others.
 */
namespace Server;

/// <summary>Keeps a realm with few players from being silent: residents chat and answer, townsfolk call out, news passes.</summary>
sealed class SmallTalk : Feature
{
    const int chatEvery = 25, callEvery = 40, announceEvery = 300, bubbleSeconds = 4, earshot = 18, callers = 2;
    const int firstTownsman = 1000, lastTownsman = 1999;

    static readonly int[] calls = [Texts.Chat_Call_Road, Texts.Chat_Call_Wind, Texts.Chat_Call_Lamp, Texts.Chat_Call_Caravan];

    static readonly int[] amongOwn = [Texts.Talk_Hello, Texts.Talk_Here, Texts.Talk_Laugh];

    /// <summary>For whoever stands by, or for the whole world.</summary>
    static readonly int[] yarns =
    [
        Texts.Talk_Sand, Texts.Talk_Grudge, Texts.Talk_ShortCut, Texts.Talk_West, Texts.Talk_Ahead, Texts.Talk_Endless,
        Texts.Talk_Lowest, Texts.Talk_Boar, Texts.Talk_Flying, Texts.Talk_Begging, Texts.Talk_Soup, Texts.Talk_Cook, Texts.Talk_Hammer,
        Texts.Talk_Shield,
    ];

    /// <summary>
    /// Speak looks its channel up here, so a channel without an entry would throw. The arrays
    /// spread into this one must stay declared above it, as static fields are set in the order of
    /// the text.
    /// </summary>
    static readonly Dictionary<ChatChannel, int[]> lines = new()
    {
        [ChatChannel.World] =
        [
            .. yarns,
            Texts.Talk_Wolves, Texts.Talk_Strengthening, Texts.Talk_Lamps, Texts.Talk_Map, Texts.Talk_Salve, Texts.Talk_Company,
            Texts.Talk_Gems, Texts.Talk_Rest, Texts.Talk_Inn, Texts.Talk_SignIn, Texts.Talk_Red, Texts.Talk_Shadow, Texts.Talk_Horse,
            Texts.Talk_Smith, Texts.Talk_Melon, Texts.Talk_Camel, Texts.Talk_Bells, Texts.Talk_Oil, Texts.Talk_OwnShadow,
            Texts.Talk_Whom, Texts.Talk_Farther, Texts.Talk_Usual, Texts.Talk_TryOn, Texts.Talk_Escort, Texts.Talk_Pelts,
            Texts.Talk_Shards, Texts.Talk_Crates, Texts.Talk_Gilded, Texts.Talk_Storm, Texts.Talk_Snow, Texts.Talk_Noon,
            Texts.Talk_Boots, Texts.Talk_Vultures, Texts.Talk_Rocks, Texts.Talk_Archers, Texts.Talk_Kick, Texts.Talk_Wine,
            Texts.Talk_Pills, Texts.Talk_Tea, Texts.Talk_Siege, Texts.Talk_Flag, Texts.Talk_OffGuard, Texts.Talk_Shrine,
            Texts.Talk_StandStill, Texts.Talk_Lotus, Texts.Talk_Top,
        ],
        [ChatChannel.Current] = [Texts.Talk_Weather, Texts.Talk_Through, Texts.Talk_NewFace, Texts.Talk_Bread, .. yarns],
        [ChatChannel.Private] = [.. amongOwn, Texts.Talk_Later, Texts.Talk_Invite],
        [ChatChannel.Team] = amongOwn,
        [ChatChannel.Gang] = amongOwn,
    };

    /// <summary>Nobody says these to a team mate or a friend.</summary>
    static readonly int[] toStrangers = [Texts.Talk_NewFace, Texts.Talk_Invite];

    /// <summary>Each line once, the latest last. When all have been said, the oldest comes again.</summary>
    readonly List<int> said = [];

    bool hasBegun;

    /// <summary>
    /// A new query at each use, so a timer sees who is there at that moment.
    /// </summary>
    IEnumerable<Player> Listeners => World.Players.Where(player => player is { IsResident: false, IsLoading: false, Place: not null });

    [On]
    void Begin(Player player, LoggedIn deed)
    {
        if (hasBegun || !Server.Settings.Residents) return;
        hasBegun = true;
        // If the call is undone, a later login must be able to start the timers; a flag left set
        // would prevent it.
        Call.Undo(() => hasBegun = false);
        Clock.Every(chatEvery, Chatter);
        Clock.Every(callEvery, CallOut);
        Clock.Every(announceEvery, () =>
        {
            // Announce already reaches a whole realm, so each realm is taken once, however many
            // listen there.
            foreach (var realm in Listeners.Select(one => one.Realm).Distinct()) Get<Chat>().Announce(realm, Texts.Chat_Lamp_Road);
        });
    }

    /// <summary>The chat window opens on the events first. Who only lost his line has never left.</summary>
    [Tells(Arrival.Chat)]
    void Greet(Player player)
    {
        if (player.IsArriving) Report(player, Texts.Chat_Event_Arrived);
    }

    [On]
    void Congratulate(Player player, Levelled deed)
    {
        const int milestone = 10;
        // Whole division compares the tens: 19 to 21 gives 2 > 1 and is told, 21 to 29 gives 2 > 2
        // and isn't. A leap from 9 to 31 is told once, with 31.
        if (player.Place is not null && deed.To / milestone > deed.From / milestone) Report(player, Texts.Chat_Event_Level, deed.To);
    }

    void Report(Player player, int text, params object[] words)
    {
        if (Server.Settings.Residents && !player.IsResident)
            Get<Chat>().Tell(World.On(player.Realm), ChatChannel.Event, text, [player.Name, .. words]);
    }

    /// <summary>Often one of his team or war group has a word for him where he spoke. Two real players talk undisturbed.</summary>
    public void AnswerAmongOwn(Player player, ChatChannel channel)
    {
        const double share = .75;
        if (player.IsResident) return;
        // Say comes here only after Hearers has found somebody through the same entry of Members,
        // so the key exists.
        var others = Get<Chat>().Members[channel](player).Where(member => member != player).ToList();
        // The check for an empty list is needed because TrueForAll holds for one, and there would
        // be nobody to pick.
        if (others is not [] && others.TrueForAll(other => other.IsResident) && Dice.Chance(share)) SpeakSoon(Dice.Pick(others), channel);
    }

    /// <summary>
    /// Chat.Push gives residents only lines addressed to them. The sender must be a real player who
    /// is in the world, or else two residents would answer each other without end.
    /// </summary>
    [Habit]
    void Answer(Player resident, GCPushChatMsg heard)
    {
        if (ChatBody.Read(heard.chatInfosList[0].Content) is not { } line || World.Find(line.From) is not { IsResident: false }) return;
        SpeakSoon(resident, ChatChannel.Private, line.From);
    }

    void SpeakSoon(Player resident, ChatChannel channel, long to = 0)
    {
        const float quickest = 2, slowest = 5;
        Clock.After(Dice.Between(quickest, slowest), () => Speak(resident, channel, to));
    }

    /// <summary>
    /// One listener stands for his realm, so a realm gets at most one line a round. With residents
    /// near him, half of the rounds go to those around and half to the world; with none near, the
    /// world gets them all.
    /// </summary>
    void Chatter()
    {
        foreach (var listener in Listeners.DistinctBy(player => player.Realm))
        {
            var residents = World.ResidentsOn(listener.Realm);
            var near = residents.FindAll(resident =>
                resident is { IsAlive: true, IsFighting: false, Place.IsCopy: false } && resident.DistanceTo(listener) < earshot);
            if (near.Count > 0 && Dice.Chance(.5)) Speak(Dice.Pick(near), ChatChannel.Current);
            else if (residents.Count > 0) Speak(Dice.Pick(residents), ChatChannel.World);
        }
    }

    /// <summary>
    /// Each listener gets calls of his own, from at most two townsfolk whom he sees nearby; two
    /// players side by side may read different words over the same head.
    /// </summary>
    void CallOut()
    {
        foreach (var player in Listeners)
        {
            var townsfolk = player.View.Seen.OfType<Npc>().Where(npc => npc.Row.Id is >= firstTownsman and <= lastTownsman);
            foreach (var npc in townsfolk.Where(npc => npc.DistanceTo(player) < earshot).Take(callers))
                player.Send(new GCNpcSpeak { Guid = npc.Id, MsgID = Dice.Pick(calls), Time = bubbleSeconds });
        }
    }

    void Speak(Player resident, ChatChannel channel, long to = 0)
    {
        // One listener anywhere who has him in his party or among his friends is enough, whoever
        // will read the line.
        bool isKnown = Listeners.Any(one => Get<Teams>().Party(one).Contains(resident) || Get<Friends>().AreFriends(one, resident.Id));
        int[] fitting = [.. lines[channel].Except(isKnown ? toStrangers : [])];
        // Unsaid texts come first. If A, B and C fit and all were said in the order B, A, C, the
        // lowest index gives B, and the list then ends in B.
        int text = Dice.Pick([.. fitting.Except(said).DefaultIfEmpty(fitting.MinBy(said.IndexOf))]);
        said.Remove(text);
        said.Add(text);
        // Checked passes a resident's content on unjudged and fills in the sender anew, so only
        // the content, the channel and the target count here.
        var line = new ChatBody(resident.Id, to, resident.Name, channel, $"_MESSAGE_{text}");
        resident.Ask(new CGSendChatMsg { Channel = (int)channel, TargetId = to, Content = line.Write() });
    }
}
