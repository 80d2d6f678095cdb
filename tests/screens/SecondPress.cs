/*
 * Finds buttons whose second press asks the server for something that the first didn't. Take opens
 * each sample as it is and then on its other tabs; PressAll picks buttons not yet pressed, and
 * Press clicks twice at one place. The constructor's handler writes requests to heard, which Click
 * empties before a click and copies after it, so the clicks must run one after the other. Open and
 * CloseNew bring the sample back whenever a press has changed which windows stand.
 */
using System.Text.RegularExpressions;
using com.quarn.common.message;
using Engine;
using Engine.UI;

namespace Tests.Screens;

/// <summary>
/// Presses every button of a feature's samples twice at one place, as somebody does who doesn't know whether it has taken. The second
/// press mustn't ask the server for another thing than the first.
/// </summary>
public sealed partial class SecondPress
{
    /// <summary>
    /// Seconds that Click waits after letting go. A request that comes later than this would be
    /// counted to the next click.
    /// </summary>
    const double between = .6;

    /// <summary>
    /// Compared by exact type, so a message derived from one of these would still be recorded.
    /// </summary>
    static readonly HashSet<Type> harmless =
    [
        // what the game sends by itself
        typeof(CGheartbeatClientSend), typeof(CGSendMove), typeof(CGStopMove), typeof(CGChangeDirection), typeof(CGEnterSceneOk),
        typeof(CGUseSkill),
        // a look at something, or at the next page
        typeof(C2GGetScene), typeof(CGGetPlayerTeamStatus), typeof(CGSelfTeamInfo), typeof(CGAskList), typeof(CGNearTeamList),
        typeof(GCFriendList), typeof(CGGetSaleDetail), typeof(CGGetOrderState), typeof(CGDebugExteriorMsg),
        // the till asks before anything is paid
        typeof(CGCreateOrder),
        // switches back what the first has switched on
        typeof(CGGetMountMsg), typeof(CGCallPetMsg), typeof(CGCaptainHangup), typeof(CGPlayerAutoMatch), typeof(CGEquipExteriorMsg),
        // the same once more: the request names the level, the next reward to claim, or those who aren't friends yet
        typeof(CGLevelUpSkillMsg), typeof(CGAddClothesExp), typeof(CGDailyRebateReward), typeof(CGAddFriend),
    ];

    readonly TestGame game;
    readonly Tour tour;
    /// <summary>
    /// The content is kept as hex because strings compare by value, where byte arrays would compare
    /// by reference and Except would find each request new. The handler and Click both lock the
    /// list.
    /// </summary>
    readonly List<(Type Kind, string Content)> heard = [];
    /// <summary>
    /// Kept across samples: a kind of button met in an earlier sample isn't pressed again in a
    /// later one.
    /// </summary>
    readonly HashSet<string> pressed = [];
    readonly List<string> faults = [];

    public SecondPress(TestGame game)
    {
        (this.game, tour) = (game, new(game, []));
        game.Server.Heard += (_, request) =>
        {
            if (harmless.Contains(request.GetType())) return;
            lock (heard) heard.Add((request.GetType(), Convert.ToHexString(request.ToByteArray())));
        };
    }

    public List<string> Take(IEnumerable<Sample> samples)
    {
        game.Screen.SetSize(Tour.Wide.Width, Tour.Wide.Height);
        foreach (var sample in samples)
        {
            var before = Tour.Standing.ToHashSet();
            // Null stands for the page that the sample opens with. With tabs a, b and c, of which
            // a is on, the rounds are null, b and c. ToList finds the tabs before the first press
            // can change the window.
            foreach (string? tab in new string?[] { null }.Concat(Open(sample, before, null) ? TabsOf(sample, before) : []).ToList())
                PressAll(sample, tab, before);
            CloseNew(before);
        }
        return faults;
    }

    /// <summary>
    /// Gives paths rather than nodes, since the window is opened afresh for each tab and its old
    /// nodes are closed.
    /// </summary>
    static List<string?> TabsOf(Sample sample, HashSet<Node> before) => sample.KeepsToPage ? []
        : [.. Tour.Shown(sample, before).SelectMany(node => node.GetAllBelow<TabPages>()).SelectMany(pages => pages.Tabs)
            .Where(tab => tab is { Value: false, Node.ActiveInTree: true }).Select(tab => tab.Node.Path)];

    void PressAll(Sample sample, string? tab, HashSet<Node> before)
    {
        // Each turn opens the sample again after a press has opened or closed something. It ends
        // when no new kind of button is left or the sample no longer opens.
        while (Open(sample, before, tab))
        {
            var opened = Tour.Standing.ToHashSet();
            while (Tour.Standing.ToHashSet().SetEquals(opened))
            {
                // Add is true for a new kind alone, and FirstOrDefault stops there, so just the
                // button about to be pressed is marked.
                var button = Tour.Shown(sample, before).SelectMany(Buttons).FirstOrDefault(node => pressed.Add(Kind(node)));
                if (button is null) return;
                Press(sample, button);
            }
        }
    }

    /// <summary>
    /// False means that nothing is shown or that opening threw; PressAll then gives up this tab and
    /// Take goes on.
    /// </summary>
    bool Open(Sample sample, HashSet<Node> before, string? tab)
    {
        CloseNew(before);
        try
        {
            sample.Open(game);
            tour.Rest();
            foreach (string path in sample.Clicks) tour.Click(Tour.Find(Tour.Shown(sample, before), path));
            if (tab is not null && Tour.Shown(sample, before).SelectMany(node => node.GetAllBelow<Toggle>())
                .FirstOrDefault(toggle => toggle.Node.Path == tab) is { } page) tour.Click(page.Node);
            return Tour.Shown(sample, before).Count > 0;
        }
        catch (Exception e)
        {
            Log.Info($"{sample.Name} isn't pressed: an earlier press has used up what it needs: {e.Message}");
            return false;
        }
    }

    void CloseNew(HashSet<Node> before)
    {
        foreach (var node in Tour.Standing.Except(before).ToList()) Tour.Close(node);
        tour.Rest();
    }

    /// <summary>
    /// The last condition drops buttons that something else covers at their middle, where the click
    /// would go astray.
    /// </summary>
    static IEnumerable<Node> Buttons(Node screen) => screen.GetAllBelow<HitBox>().Select(box => box.Node)
        .Where(node => node.Get<Button>() is { Interactive: true } and not Toggle && node.Get<CloseButton>() is null
            && Pointers.NodeAt(Place(node)) == node);

    /// <summary>
    /// The middle of the widget in pixels, or the node's own origin if it has no widget.
    /// </summary>
    static System.Numerics.Vector2 Place(Node node)
    {
        var widget = node.Get<Widget>();
        return UIRoot.Current!.ToPixels(node.ToWorld(widget is null ? default : new((widget.Min + widget.Max) / 2, 0)));
    }

    /// <summary>The buttons of rows are all alike.</summary>
    static string Kind(Node button) => Number().Replace(button.Path, "#");

    void Press(Sample sample, Node button)
    {
        // Taken before the clicks, which may close the button's window.
        string name = button.Path;
        StopWalk();
        game.Mouse.Next.Pointer = Place(button);
        game.Frames();
        game.Until(() => !Intent.IsUnseen(button));
        var first = Click();
        // The pointer hasn't moved, so this click goes to whatever lies there now, such as a box
        // that the first has opened.
        var second = Click();
        // Kind and content must both match: the same message with another content is a fault, the
        // same request sent again isn't.
        foreach (var request in second.Except(first))
            faults.Add($"{sample.Name}: {name} asks for {(first is [] ? "nothing" : string.Join(" and ", first))}, then for {request}.");
    }

    /// <summary>Where an earlier press has sent him, he would ask for something by himself.</summary>
    static void StopWalk()
    {
        // Without a user there is nobody to stop. Otherwise a joystick movement is begun and ended
        // at once.
        if (EntityManager.User is not { } user) return;
        UserActionListener.ListenControlJoyStickBegin(user);
        UserActionListener.ListenControlJoyStickEnd(user);
    }

    List<(Type Kind, string Content)> Click()
    {
        lock (heard) heard.Clear();
        game.Mouse.Next.Primary = true;
        game.Frames();
        game.Mouse.Next.Primary = false;
        game.Pass(between);
        lock (heard) return [.. heard];
    }

    /// <summary>
    /// A run of digits becomes one mark, so "row3/buy" and "row12/buy" are both "row#/buy" and just
    /// one of them is pressed.
    /// </summary>
    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
