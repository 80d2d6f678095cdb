/*
 * Builds one chat line from a ChatMessage. InitData has ChatLayout cut the line into pieces and
 * set them on rows, makes a widget of each through buildContent, then sizes the background and
 * works out Height. As IsUseTitle says, the sender goes into the widgets of a title row
 * (buildTitle) or before the words as pieces (calculateTitle). InitData sets message and
 * chatCommon first because the other methods read them; it adds children and shifts Content, so a
 * second call would double both.
 */
using Engine.UI;

/// <summary>One chat line, with its sender in a title row or before its words. Its node is its upper left corner.</summary>
public sealed partial class ChatItem : Component
{
    const int channelIconWidth = 28, speakerIcon = 2099;
    const string nameColour = "F4C883";

    static readonly Vector2 balloonPadding = new(28, 15);

    ChatMessage message = null!;
    /// <summary>
    /// None for a channel without a row: its words then go untinted and its icon name is empty.
    /// </summary>
    ChatCommonPrototype? chatCommon;

    [Setting] public Picture? Icon { get; set; }
    [Setting] public Picture? SpHead { get; set; }
    [Setting] public Picture? SpTouxian { get; set; }
    [Setting] public Label? LblName { get; set; }
    [Setting] public Label? LblLevel { get; set; }
    [Setting] public Label? LblPeakLevel { get; set; }
    [Setting] public Label? LblVipLevel { get; set; }

    /// <summary>Its children stand side by side.</summary>
    [Setting] public Node? TbTitle { get; set; }
    [Setting] public Node Content { get; set; } = null!;
    [Setting] public Sprite? ContentBackground { get; set; }
    [Setting] public float HeightInterval { get; set; } = 8;
    [Setting] public int EmojiSize { get; set; } = ChatLayout.usualPicSize;
    [Setting] public bool IsUseTitle { get; set; } = true;
    /// <summary>
    /// Counts, like IsNameCanClick and IsCreateVipIcon, only without a title row, when mark, badge
    /// and name are pieces among the words.
    /// </summary>
    [Setting] public bool IsCreateChannelIcon { get; set; } = true;
    [Setting] public bool IsNameCanClick { get; set; }
    [Setting] public bool IsCreateVipIcon { get; set; }

    /// <summary>The node is the upper right corner instead: the look of the player's own lines.</summary>
    [Setting] public bool IsMirrored { get; set; }

    public ChatMessage Message => message;

    /// <summary>With its padding.</summary>
    public float Height { get; private set; }

    /// <summary>Lays the line out and builds it, once.</summary>
    public void InitData(ChatMessage line, int width, Label template, bool isCanClick, float heightPadding, bool isInMainUI)
    {
        (message, chatCommon) = (line, ChatCommonPrototype.Of(line.Channel));
        var layout = new ChatLayout(width, template, HeightInterval, chatCommon?.YPos ?? 0, EmojiSize);
        // This fills the layout, so it must come before Pieces is read. On false no piece is
        // built, not even the name, yet the sizes below still count what was laid out.
        if (calculateContent(layout))
            foreach (var piece in layout.Pieces) buildContent(piece, template, isCanClick, isInMainUI);
        // Pieces count their x from the left, so this shift puts the right edge of the words where
        // the left one was.
        if (IsMirrored) Content.LocalPosition -= new Vector3(layout.Width, 0, 0);
        ContentBackground?.Size = new Vector2(layout.Width, layout.Height) + balloonPadding;
        float below = ContentBackground is null ? 0 : balloonPadding.Y / 2;
        // Y grows upwards, so the negated Y is the room above the words. Content at -30, a layout
        // 40 high, a background and a padding of 4 give 30 + 40 + 7.5 + 8 = 85.5.
        Height = -Content.LocalPosition.Y + layout.Height + below + 2 * heightPadding;
        if (IsUseTitle) buildTitle();
    }

    public void clickNameOrIcon()
    {
        if (!message.IsByPlayer || EntityManager.IsUser(message.From)) return;
        var sender = FriendManager.CreateFriendInfo(message.From, message.Name ?? "", message.Level, (int)message.Job);
        sender.Sex = (int)message.Sex;
        FriendManager.OpenFriendOperateTip(sender);
    }

    string ChannelIcon => message.IsSpeaker ? SystemPrototype.GetStringParam(speakerIcon) : chatCommon?.Icon ?? "";

    /// <summary>False for a line with a broken link: nothing of it is built.</summary>
    bool calculateContent(ChatLayout layout)
    {
        if (!IsUseTitle) calculateTitle(layout);
        // Stops at the first broken link; a message without a queue gives false too. Colour codes
        // are read only in lines that no player wrote.
        bool isWhole = message.ContentQueue?.TrueForAll(segment => layout.Add(segment, mayColour: !message.IsByPlayer)) == true;
        // Without this the last row would be missing from Pieces, Width and Height.
        layout.NewLine();
        return isWhole;
    }

    void calculateTitle(ChatLayout layout)
    {
        if (IsCreateChannelIcon) layout.AddWhole(EnumChatData.ChannelIcon, channelIconWidth, ChannelIcon, []);
        var vip = IsCreateVipIcon && message is { IsByPlayer: true, VipLevel: > 0 }
            ? ChatVIPPrototype.Of(message.VipLevel) : null;
        // Takes exactly two parts, the second a whole number: "a|b,40" gives the sprite text "a|b"
        // and the width 40, which buildContent reads back from the fields. Anything else gives no
        // badge.
        if (vip?.AtlasName.Split(',') is [var sprite, var wide] && int.TryParse(wide, out int width))
            layout.AddWhole(EnumChatData.VIPIcon, width, "", [sprite, wide]);
        if (!string.IsNullOrEmpty(message.Name)) layout.subLine(EnumChatData.Name, $"[{message.Name}] ", nameColour);
    }

    void buildTitle()
    {
        const int plainestRank = 1, gap = 6;
        LblName?.Text = message.Name ?? "";
        LblLevel?.Text = $"{message.Level}";
        Show(LblPeakLevel, message.PeakLevel, LangStringDefine.Chat_Peak);
        Show(LblVipLevel, message.VipLevel, LangStringDefine.Chat_Vip);
        Utilities.SetItemIcon(Icon, ChannelIcon, makePix: false);
        Utilities.SetItemIcon(SpHead, Portraits.Of((int)message.Job, (int)message.Sex), makePix: false);
        SpHead?.Node.Parent!.OnClick(clickNameOrIcon);
        // Rank 1 or lower, a rank without a row and a row without an icon all hide the picture.
        string? honour = message.Touxian > plainestRank ? HonorTitlePrototype.Of(message.Touxian)?.HeadIcon : null;
        Utilities.SetActive(SpTouxian, !string.IsNullOrEmpty(honour));
        Utilities.SetItemIcon(SpTouxian, honour, makePix: false);

        // Each widget is placed by its middle: widths of 40 and 60 give 20 and 76, or -20 and -76
        // when mirrored. It comes after the texts are set because it reads the widths.
        float x = 0;
        foreach (var widget in TbTitle?.GetAllBelow<Widget>() ?? [])
        {
            widget.Node.LocalPosition = new((IsMirrored ? -1 : 1) * (x + widget.Width / 2), 0, 0);
            x += widget.Width + gap;
        }

        static void Show(Label? label, int level, int caption)
        {
            Utilities.SetActive(label, level > 0);
            if (level > 0) label?.Text = LangStringDefine.GetString(caption, level);
        }
    }
}
