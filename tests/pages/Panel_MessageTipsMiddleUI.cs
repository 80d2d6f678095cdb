/*
 * Fills three layers of the screen with sample tips, stacked by hand through a height above the
 * layer. Tip builds each row from its pieces in reading order: text, then an optional icon, then
 * an optional count.
 */
using Engine;

namespace Tests.Pages;

/// <summary>News, a refusal and gains.</summary>
sealed class Panel_MessageTipsMiddleUI : Page
{
    public override void Fill(Node screen)
    {
        Tip(Find(screen, "Middle"), 36, "War group funds +120");
        Tip(Find(screen, "Middle"), 0, "War group funds +2000");
        Tip(Find(screen, "Error"), 0, "Not enough jade");
        Tip(Find(screen, "Achieve"), 46, "[C893FF]Elixir of the long night[-]", "elixir", " x 3");
        Tip(Find(screen, "Achieve"), 0, "[6DB6FF]Large dew of calm[-]", "potion_mana", " x 1");
    }

    static void Tip(Node layer, float above, string text, string? icon = null, string more = "")
    {
        var row = PageFiles.Build("MessageTipsMiddleItem", layer);
        var item = row.Need<MessageTipsMiddleItem>();
        Add<MessageTipsMiddleLabelItem>().SetContent(text);
        if (icon is not null) Find(Add<MessageTipsMiddleIconItem>().Node, "icon")
            .Get<Engine.UI.Picture>()!.Texture = PageFiles.Texture("icon_" + icon);
        if (more != "") Add<MessageTipsMiddleLabelItem>().SetContent(more);
        // Called once the last piece is in, and before the row is moved to its height.
        item.AddChildFinish();
        row.LocalPosition = new(0, above, 0);

        T Add<T>() where T : MessageTipsMiddleBaseItem, new()
        {
            // The control's file must bear the name of the piece's class.
            var template = PageFiles.Build(typeof(T).Name, layer);
            // AddChild still uses the template after this call, so Destroy must leave it usable
            // until then.
            template.Destroy();
            return item.AddChild<T>(template)!;
        }
    }
}
