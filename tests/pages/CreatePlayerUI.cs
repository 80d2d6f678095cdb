/*
 * Fills the character creation screen with fixed sample content. Fill builds a button for each of
 * the four professions, then three preview items, and sets the texts, the picture and the player's
 * name for the chosen profession, the guardian.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>A lancer about to set out.</summary>
sealed class CreatePlayerUI : Page
{
    static readonly (string Icon, string Name, string Note)[] professions =
    [
        ("guardian", "剑盾", "守得住阵线"), ("glaive", "长刀", "快而凶猛"), ("ranger", "长弓", "百步之外"), ("sage", "法师", "以内力御敌"),
    ];

    public override void Fill(Node screen)
    {
        foreach (var (icon, name, note) in professions)
        {
            var button = PageFiles.Build("CreateProfessionButton", Find(screen, "jobList"));
            Text(button, "name", name);
            Text(button, "note", note);
            // The icon's name completes the sprite's name: "sage" becomes "profession_sage", which
            // the sprite's atlas has to contain.
            Find(button, "icon").Get<Sprite>()!.SpriteName = "profession_" + icon;
            // One comparison sets both the toggle and its highlight, so they can't disagree. To
            // choose another profession, change the title, description and icon below as well.
            Find(button, "select").Active = button.Get<Toggle>()!.Value = icon == "guardian";
        }
        foreach (string quality in new[] { "white", "purple", "gold" }) Slot(PageFiles.Build("CreatePreviewItem", Find(screen, "previewList")), quality, "sword");
        Find(screen, "sexList/male/select").Active = true;
        Text(screen, "title", "剑盾");
        Text(screen, "sv/desc", "一手长剑，一手圆盾。剑盾走在商队最前面，把刀箭都挡在自己身上，让身后的人安心赶路。\n\n适合喜欢冲在前面、又不想太快倒下的人。");
        Find(screen, "professionIcon").Get<Picture>()!.Texture = PageFiles.Texture("icon_sword");
        Find(screen, "name").Get<TextInput>()!.Value = "云行客";
    }
}
