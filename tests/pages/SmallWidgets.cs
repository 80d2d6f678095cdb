/*
 * Builds several small controls into their places on one screen and gives most of them sample text
 * or progress. They don't depend on each other, but the menu needs its steps in order: add the
 * buttons, lay out the table, then measure it.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>Menus, pads and notes, opened side by side.</summary>
sealed class SmallWidgets : Page
{
    public override void Fill(Node screen)
    {
        var menu = PageFiles.Build("PopMenu", Find(screen, "menu"));
        foreach (string deed in (string[])["私聊", "查看", "加为好友", "Invite to team"])
            Text(PageFiles.Build("Button_PopMenu", Find(menu, "Grid")), "Label", deed);
        Find(menu, "Grid").Get<Table>()!.Reposition();
        // Measured after Reposition, or Back would get its size from buttons not yet in place. The
        // 18 is added to both width and height.
        Find(menu, "Back").Get<Widget>()!.Size = Bounds.Of(Find(menu, "Grid")).Size + new System.Numerics.Vector2(18);

        PageFiles.Build("Panel_NumKeyboard", Find(screen, "pad"));

        var note = PageFiles.Build("Panel_Helpnote", Find(screen, "note"));
        Text(note, "title", "锻造");
        // Each copy ends in a line break and the join adds another, which leaves a blank line
        // between copies.
        Text(note, "des", string.Join("\n", Enumerable.Repeat(
            "[FFC65C]洗练[-]让装备换上新的属性，锁住的不变。材料越好，得到高属性的机会越大。\nWashing gives a piece new attributes; locked ones stay.\n", 4)));

        var progress = PageFiles.Build("Panel_SmallProgress", Find(screen, "progress"));
        Text(progress, "Label_tiemname", "采集青石");
        Find(progress, "loading_progressbar").Get<ProgressBar>()!.Value = .6f;

        var collect = PageFiles.Build("Panel_ProgressCollectUI", Find(screen, "collect"));
        Text(collect, "labDes", "采集中");
        Find(collect, "texIcon").Get<Picture>()!.Texture = PageFiles.Texture("icon_ore");
        Find(collect, "sprProgress").Get<Sprite>()!.FillAmount = .6f;
    }
}
