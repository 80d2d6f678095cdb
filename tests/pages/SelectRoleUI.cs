/*
 * Fills the role selection screen from three fixed tuples, one grid slot each, then sets the
 * title, description and picture that belong to the screen itself.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>Two characters, and room for a third.</summary>
sealed class SelectRoleUI : Page
{
    public override void Fill(Node screen)
    {
        foreach (var (name, level, icon) in new[] { ("云行客", "58级", "guardian_on"), ("月牙", "7级", "sage"), ("", "", "") })
        {
            var slot = PageFiles.Build("SelectRoleItem", Find(screen, "sv/grid"));
            Text(slot, "name", name);
            Text(slot, "level", level);
            // An empty name marks a free slot: iconBg shows and profressIcon hides, and a named
            // slot does the reverse.
            Find(slot, "iconBg").Active = name == "";
            Find(slot, "profressIcon").Active = name != "";
            if (name != "") Find(slot, "profressIcon").Get<Sprite>()!.SpriteName = "profession_" + icon;
            slot.Get<Toggle>()!.Value = icon == "guardian_on";
        }
        Text(screen, "title", "剑盾");
        Text(screen, "desc", "一手长剑，一手圆盾。剑盾走在商队最前面，把刀箭都挡在自己身上，让身后的人安心赶路。");
        Find(screen, "professIcon").Get<Picture>()!.Texture = PageFiles.Texture("icon_sword");
    }
}
