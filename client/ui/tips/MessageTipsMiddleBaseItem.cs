using Engine.UI;

/// <summary>A piece of a tip row. Its left end is its place; its widget says how much room it takes.</summary>
public abstract class MessageTipsMiddleBaseItem : Component
{
    public void SetPosition(float x, float y) => Node.LocalPosition = new(x, y, 0);

    public virtual Vector2 GetSize() => Node.Need<Widget>().Size;
}

/// <summary>A text.</summary>
public sealed class MessageTipsMiddleLabelItem : MessageTipsMiddleBaseItem
{
    [Child("Content_Label")] readonly Label _labContent = null!;

    public void SetContent(string text) => _labContent.Text = text;

    public override Vector2 GetSize() => _labContent.Size;
}

/// <summary>A thing's icon, in the frame of its quality.</summary>
public sealed class MessageTipsMiddleIconItem : MessageTipsMiddleBaseItem
{
    [Child("icon")] readonly Picture _textureIcon = null!;
    [Child("quality")] readonly Sprite _quality = null!;

    public void SetContent(string icon, int quality)
    {
        Utilities.SetItemIcon(_textureIcon, icon, false);
        var frames = UIItemFreshUtility.uiItemQualityIcon;
        if ((uint)quality < frames.Length) _quality.SpriteName = frames[quality];
    }
}

/// <summary>The sign at the head of a row.</summary>
public sealed class MessageTipsMiddleSpriteItem : MessageTipsMiddleBaseItem;
