using Engine.UI;

/// <summary>A row of texts and icons on a strip: a tip, or a banner. Who shows it moves it.</summary>
public sealed class MessageTipsMiddleItem : Component
{
    const float xMargin = 30, yMargin = 10;
    const float maxLifeTime = 40;       // seconds

    [Child("Bg_Sprite")] readonly Widget _sprBg = null!;
    [Child("Strip")] readonly Node strip = null!;
    [Child("Frame")] readonly Node frame = null!;
    [Child("Node_Object")] readonly Node _objNode = null!;

    readonly List<MessageTipsMiddleBaseItem> _listChild = [];

    /// <summary>A new row with these pieces, laid out.</summary>
    public static MessageTipsMiddleItem? GenerateItem(Node parent, IReadOnlyList<MessageIconContent> contents, bool withSign = false)
    {
        if (UIUtility.LoadAndInstance<MessageTipsMiddleItem>(parent, nameof(MessageTipsMiddleItem)) is not { } row) return null;
        if (withSign) Piece<MessageTipsMiddleSpriteItem>();
        foreach (var content in contents)
        {
            if (content.DataType == EnumChatData.String) Piece<MessageTipsMiddleLabelItem>()?.SetContent(content.Content);
            else if (content.DataType == EnumChatData.Icon)
                Piece<MessageTipsMiddleIconItem>()?.SetContent(content.Content, content.IntParam);
        }
        row.AddChildFinish();
        return row;

        T? Piece<T>() where T : MessageTipsMiddleBaseItem, new() => row.AddChild<T>(UIUtility.LoadUIControl(typeof(T).Name));
    }

    public T? AddChild<T>(Node? template) where T : MessageTipsMiddleBaseItem, new()
    {
        var piece = UIUtility.LoadAndInstance<T>(_objNode, template);
        if (piece is not null) _listChild.Add(piece);
        return piece;
    }

    /// <summary>Puts the pieces side by side, and the strip behind them.</summary>
    public void AddChildFinish()
    {
        float width = 0, height = 0;
        foreach (var piece in _listChild)
        {
            piece.SetPosition(width, 0);
            var size = piece.GetSize();
            (width, height) = (width + size.X, Math.Max(height, size.Y));
        }
        SetBgWidth(MathF.Truncate(width), MathF.Truncate(height));
    }

    public Vector2 GetSize() => _sprBg.Size;

    /// <summary>Without the strip's ends, which fade.</summary>
    public float ContentWidth => _sprBg.Size.X - xMargin;

    /// <summary>Stands out from any text behind it.</summary>
    public void ShowFrame() => (strip.Active, frame.Active) = (false, true);

    /// <summary>A row that nobody takes away goes by itself.</summary>
    protected override void OnWake() => After(maxLifeTime, () => Node.Destroy());

    void SetBgWidth(float width, float height)
    {
        _sprBg.Size = new(width + xMargin, height + yMargin);
        _objNode.LocalPosition = new(-MathF.Truncate(width / 2), 0, 0);
    }
}
