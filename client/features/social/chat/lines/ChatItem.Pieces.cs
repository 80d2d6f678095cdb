/*
 * Turns each piece that ChatLayout has placed into a node under Content with its widget.
 * buildContent sets the node at the piece's position and picks the builder by the piece's kind;
 * what is no picture, badge or clip becomes a label in BuildText. InitData calls it once the
 * layout is filled and message and chatCommon are set, since the builders read both.
 */
using Engine.UI;

/// <summary>Makes a widget of each piece.</summary>
public sealed partial class ChatItem
{
    const int fallbackEmoji = 1, vipHeight = 22, markSize = 24;

    void buildContent(ChatContentData piece, Label template, bool isCanClick, bool isInMainUI)
    {
        var node = Content.AddChild(piece.DataType.ToString());
        node.LocalPosition = new(piece.Position, 0);
        switch (piece.DataType)
        {
            case EnumChatData.Icon or EnumChatData.Animation:
                BuildEmoji(node, piece);
                break;
            case EnumChatData.ChannelIcon:
                Utilities.SetItemIcon(Hang<Picture>(node, new(markSize)), piece.Content, makePix: false);
                break;
            case EnumChatData.VIPIcon:
                // The parse can't fail: such a piece comes only from calculateTitle, which has
                // read the same width with TryParse. Of "atlas|sprite" the part after the last bar
                // names the sprite.
                var badge = Hang<Sprite>(node, new(int.Parse(piece.ContentList[1]), vipHeight));
                UIAtlasManager.SetSpriteName(badge, piece.ContentList[0].Split('|')[^1]);
                break;
            case EnumChatData.Audio:
                if (ChatAudioContent.Parse(piece.Content) is { } clip) BuildAudio(node, clip, isInMainUI);
                break;
            default:
                BuildText(node, piece, template, isCanClick);
                break;
        }
    }

    /// <summary>
    /// ChatLayout gives the middle of a piece as its x, so a top pivot hangs the widget centred
    /// below that point.
    /// </summary>
    static T Hang<T>(Node node, Vector2 size) where T : Widget, new()
    {
        var widget = node.Add<T>();
        (widget.Pivot, widget.Size) = (Pivot.Top, size);
        return widget;
    }

    void BuildEmoji(Node node, ChatContentData piece)
    {
        var tables = PrototypeManager.Instance;
        // The fields are "msg", the kind and the emoji's number. With no row for that number the
        // fallback emoji stands in, and it doesn't move.
        var row = int.TryParse(piece.ContentList.ElementAtOrDefault(2), out int id) ? tables.GetPrototype<ChatEmojiPrototype>(id) : null;
        var sprite = Hang<Sprite>(node, new(EmojiSize));
        UIAtlasManager.SetSpriteName(sprite, (row ?? tables.GetPrototype<ChatEmojiPrototype>(fallbackEmoji))?.SpriteName);
        if (piece.DataType == EnumChatData.Animation && row is not null) MovingEmoji.Play(sprite, row.AnimationName);
    }

    void BuildAudio(Node node, ChatAudioContent clip, bool isInMainUI)
    {
        var chat = ChatModule.Instance;
        bool isShowSelf = EntityManager.IsUser(message.From) && !isInMainUI;
        UIUtility.LoadAndInstance<ChatAudioItem>(node, chat.GetAudioObject())?.Init(clip, isShowSelf);
        if (isInMainUI && chat.PlaysByItself(message.Channel)) chat.AddAutoPlay(clip.FileID);
    }

    void BuildText(Node node, ChatContentData piece, Label template, bool isCanClick)
    {
        // Size and boldness must be those ChatLayout measured with, or the words outgrow the place
        // kept for them.
        var label = node.Add<Label>();
        label.Pivot = Pivot.Top;
        label.FontSize = template.FontSize;
        label.Bold = template.Bold;
        label.Effect = template.Effect;
        label.Colour = template.Colour;
        label.Text = piece.DataType == EnumChatData.String ? chatCommon?.Tint(piece.Content) ?? piece.Content : piece.Content;
        bool isName = piece.DataType == EnumChatData.Name;
        // Plain words take no click; a name goes by IsNameCanClick, a link by isCanClick.
        if (piece.DataType == EnumChatData.String || !(isName ? IsNameCanClick : isCanClick)) return;
        node.Add<HitBox>();
        node.OnClick(isName ? clickNameOrIcon : () => ChatItemOnClick.Follow(piece.DataType, piece.ContentList));
    }
}
