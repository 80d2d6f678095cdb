/*
 * Shows the lists that RedPacketManager holds and passes clicks on to it and to the cells. Showing
 * the page and the notification for all packets both lead to Refresh, which redraws the count, the
 * chosen tab and the player's own packets. A push of a new packet doesn't redraw anything itself:
 * it makes the page ask the server for the lists.
 */
using Engine.UI;

/// <summary>The character window's page of red packets: those of the war group or the world, and the player's own.</summary>
[Control("Character_RedPacket")]
public sealed class CharacterRedPacketUI : Component
{
    const int warGroupTab = 0, worldTab = 1;

    [Child("tableGroup/wargroup")] readonly Toggle warGroup = null!;
    [Child("tableGroup/world")] readonly Toggle world = null!;
    [Child("receiveNum")] readonly Label receiveNum = null!;
    [Child("listview")] readonly CellList listview = null!;
    [Child("myListview")] readonly CellList myListview = null!;
    [Child("helpBtn")] readonly Button helpBtn = null!;
    [Child("sendBtn")] readonly Button sendBtn = null!;
    /// <summary>
    /// Outlives a refresh, so that new data doesn't throw the player back to the first tab.
    /// </summary>
    int _selectTab = warGroupTab;

    static RedPacketManager Packets => RedPacketManager.Instance;

    protected override void OnWake()
    {
        warGroup.OnClick(() => OnTableClick(warGroupTab));
        world.OnClick(() => OnTableClick(worldTab));
        helpBtn.OnClick(OnHelpButtonClicked);
        sendBtn.OnClick(OnSendButtonClick);
        this.Listen(NotificationNames.REDPACKET_REFRESH_ALL_PACKAGE, Refresh);
        // Also sent by the manager at a change of day, when it sets the counts to 0; the lists
        // needn't be redrawn for that.
        this.Listen(NotificationNames.REDPACKET_REFRESH_ALL_PACKAGE_NUM, RefreshNum);
        this.Listen(NotificationNames.REDPAKCET_PUSH_NEW, ShowNew);
    }

    protected override void OnEnabled() => Refresh();

    static void OnHelpButtonClicked() =>
        CharacterHelp.ShowHelpNote(LangStringDefine.REDPACKED_HELP_TITLE, LangStringDefine.REDPACKED_HELP_CONTEXT);

    static void OnSendButtonClick() => Screens.OpenMutexUI(EnumUIType.SendRedPacketPanel);

    void ShowNew()
    {
        // A hidden page sends no request.
        if (Node.ActiveInTree) RedPacketModule.SendViewRedPacketList();
    }

    void Refresh()
    {
        RefreshNum();
        OnTableClick(_selectTab);
        RefreshMyPackList();
    }

    void RefreshMyPackList()
    {
        Intent.Renewed(myListview.Node, Change.Known);       // when one has been sent, the next moves up
        myListview.Show(Packets.PlayerRedList, MyRedPacketItem.OnGameObjButtonClick);
    }

    /// <summary>
    /// Shares taken today against the daily maximum: 3 of 10 reads "3/10".
    /// </summary>
    void RefreshNum() => receiveNum.Text = $"{Packets.receiveNum}/{SystemPrototype.GetIntParam(SystemPrototype.RedPacketMaxNum)}";

    void OnTableClick(int index)
    {
        // Refresh comes through here too, not just clicks, so the toggle is set in code to match
        // the remembered tab. Any index but worldTab shows the war group.
        _selectTab = index;
        (index == worldTab ? world : warGroup).Value = true;
        listview.Show(index == worldTab ? Packets.WorldRedList : Packets.WargroupRedList, RedPacketItem.OnRobButtonClick);
    }
}
