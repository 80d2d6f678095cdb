/*
 * Sets the title and note, then builds one row per language into the table. Only the English row
 * has its toggle's sprite on, so it looks chosen.
 */
using Engine;

namespace Tests.Pages;

sealed class Panel_LanguageSelect : Page
{
    public override void Fill(Node screen)
    {
        Text(screen, "BG/title", "Language");
        Text(screen, "svdown/lable", "All texts will appear in the language you choose");
        foreach (string name in new[] { "简体中文", "English" })
        {
            var row = PageFiles.Build("LanguageItem", Find(screen, "svRight/table"));
            Text(row, "gang", name);
            Find(row, "Toggle/Sprite").Active = name == "English";
        }
    }
}
