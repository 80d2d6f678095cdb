/*
 * Gives three pop-ups their sample words, and two of them an icon, which needs PageFiles.OpenArt
 * to have run. PageFiles.Build finds these classes by name, so renaming one leaves its control
 * unfilled without an error.
 */
using Engine;

namespace Tests.Pages;

sealed class NewTitle : Page
{
    public override void Fill(Node screen)
    {
        Text(screen, "chenghaomingcheng", "长路行者");
        Text(screen, "desLabel", "走过长路上的 12 座城");
    }
}

sealed class NewAchievement : Page
{
    public override void Fill(Node screen)
    {
        Text(screen, "desTitle", "掌灯人");
        Text(screen, "desLabel", "点亮长路上的 30 盏灯");
        Find(screen, "chenghaomingchengtu").Get<Engine.UI.Picture>()!.Texture = PageFiles.Texture("icon_scroll");
    }
}

sealed class Panel_NewSurfaceUI : Page
{
    public override void Fill(Node screen)
    {
        Text(screen, "labName", "青羽翼");
        Text(screen, "desLabel", "用夜鸦的羽毛编成，轻得像风。");
        Find(screen, "textureIcon").Get<Engine.UI.Picture>()!.Texture = PageFiles.Texture("icon_wings");
    }
}
