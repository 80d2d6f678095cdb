using Engine;
using Engine.UI;
using Server;

namespace Tests.Whole;

/// <summary>Nothing of one character shows for the next.</summary>
public class NextCharacterTests
{
    const string Rich = "Shen Wansan";

    /// <summary>Here the rich one rightly has a line of his own, so only what is gone counts.</summary>
    const string Ranks = nameof(EnumSystemOpen.RankButton);

    /// <summary>Made when they are first needed, and the same for everybody; the camera stays as the hand has left it.</summary>
    static readonly Type[] shared = [typeof(Delegate), typeof(HUDTextData), typeof(HUDTextParam), typeof(BaseLogic), typeof(TPCameraState)];

    [Fact]
    public void After_a_rich_character_every_window_shows_what_it_showed_before_and_nothing_of_his_is_held()
    {
        using var game = TestGame.InWorld(level: 30, language: DeviceLanguage.English);
        game.Skip(TimeSpan.FromMinutes(30));        // his gift for time online is ready, and stays so
        game.OnServer(me => me.Kept<Mailbox>().Pieces.ForEach(letter => letter.IsRead = true));     // else each visit opens another
        long plain = game.Me.Id;
        ReadEveryWindow(game);      // what is new only once has been seen
        game.LeaveAndReturn();
        var before = ReadEveryWindow(game);
        var older = Holdings.Now();

        game.Server.Settings = game.Server.Settings with { Level = 60 };
        game.ReturnAs(Rich);
        LiveWell(game, plain);
        var his = Holdings.Now().Keys.Where(thing => !older.ContainsKey(thing) && !IsOneOf(shared, thing)).ToList();

        game.LeaveAndReturn(TestGame.Name);
        game.OnServer(me => EndTheWarGroup(me.Server.Features.Get<WarGroups>(), me));
        var held = Holdings.Now();
        var after = ReadEveryWindow(game);
        string[] faults =
        [
            .. his.Where(held.ContainsKey).Select(thing => $"His {thing.GetType()} is held by {held[thing]}").Distinct(),
            .. after.Except(before).Where(words => !words.StartsWith(Ranks)).Select(words => $"New: {words}"),
            .. before.Except(after).Select(words => $"Gone: {words}"),
        ];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    /// <summary>Else it would rightly be in everybody's list.</summary>
    static void EndTheWarGroup(WarGroups groups, Player me)
    {
        var his = groups.All(me.Realm).Single();
        groups.Release(his, me.Server.Players.Character(me.Realm, his.LeaderId())!);
    }

    /// <summary>He has company, an enemy, a letter and a word in the chat, and chooses the last thing of every list.</summary>
    static void LiveWell(TestGame game, long enemy)
    {
        game.Server.Ask(() =>
        {
            var me = game.Server.World.Players.Single(player => player.Role.Name == Rich);
            me.Server.Features.Get<WarGroups>().Found(me, "Golden Camels", "");
            me.Server.Features.Get<Quests>().Give(me, 203);
            me.Server.Features.Get<Mail>().Send(me, Mail.BagWasFull, Goods.Money(Stat.Coin, 777));
            me.Kept<Contacts>().Enemies[enemy] = 3;
            return me.Server.Features.Get<Teams>().Found(me, Team.NoTarget);
        });
        ChatModule.Instance.Add(new(EnumChatBodyType.Text)
        {
            From = 77, Name = "Ann", Channel = EnumChatChannel.World, Content = "Lend me some"
        });
        game.Pass(seconds: 1);
        var hand = new Controls(game);
        game.OpenEveryWindow(_ =>
        {
            var cells = hand.Targets().Where(target => int.TryParse(target.Node.Name, out int _) && target.Node.GetAbove<MainUI>() is null);
            foreach (var cell in cells.GroupBy(cell => cell.Kind).Select(list => list.Last().Node).ToList())
                if (cell != null && cell.ActiveInTree) Pointers.Click(cell);
            game.Pass(seconds: .3);
        });
    }

    /// <summary>Each text and picture with the window that it stands in.</summary>
    static HashSet<string> ReadEveryWindow(TestGame game)
    {
        var shown = new HashSet<string>();
        game.Pass(seconds: 15);
        Read("the main screen", UIRoot.Current!.Node);
        game.OpenEveryWindow(name =>
        {
            foreach (var window in UIControlCenter.UIParent.Children.Where(node => node.Get<MainUI>() is null)) Read(name, window);
        });
        return shown;

        void Read(string name, Node window)
        {
            shown.UnionWith(window.GetAllBelow<Label>().Select(label => $"{name}: {label.Name} {label.LastingText()}"));
            shown.UnionWith(window.GetAllBelow<Sprite>()
                .Select(sprite => $"{name}: {sprite.Node.Parent?.Name}/{sprite.Name} {sprite.SpriteName}"));
        }
    }

    static bool IsOneOf(Type[] kinds, object thing) => Array.Exists(kinds, kind => kind.IsInstanceOfType(thing));
}
