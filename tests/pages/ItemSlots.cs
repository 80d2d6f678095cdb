/*
 * Fills three areas of a screen: a slot for each quality, a labelled slot for each state, and a
 * row of CommonIconItem controls. The slots go through Put, which resets a slot and gives it its
 * frame and icon; a state's own action then changes that plain slot, often through Say, which
 * turns on a mark and a text. Cells are added from the sample nodes "quality" and "state" that the
 * screen's file holds.
 */
using Engine;
using Engine.UI;
using Part = EItemInfoType;

namespace Tests.Pages;

/// <summary>Every look of a slot that fights, bags and shops need.</summary>
sealed class ItemSlots : Page
{
    /// <summary>
    /// Each action gets a slot that Put has just prepared, so it only sets what differs from the
    /// plain look.
    /// </summary>
    static readonly (string Note, string Icon, int Quality, Action<UIItemNormalScr> Show)[] states =
    [
        ("悬停", "amulet", 3, static slot => Hover(slot.Node)),
        ("选中", "brocade", 4, static slot => slot.SetScrMemberInfo(Part.Select, true)),
        ("锁定", "chest", 5, static slot => slot.SetScrMemberInfo(Part.Lock, true)),
        ("绑定", "elixir", 4, static slot => Say(slot, Part.Bind, Part.Num, "5")),
        ("提升", "armor", 5, static slot => Say(slot, Part.EquipUp, Part.Lv, "+7")),
        ("不如", "armor", 2, static slot => Say(slot, Part.EquipDown, Part.Lv, "+2")),
        ("不能用", "bow", 5, static slot => slot.SetScrMemberInfo(Part.UnUseable, true)),
        ("冷却", "potion_health", 1, static slot => { Say(slot, Part.Num, Part.Num, "86"); slot.SetCDProgress(Part.CD, true, .6f); }),
        ("不足", "ore", 3, static slot => Say(slot, Part.Black, Part.Num, UIUtility.GetConditionStr("3/5", false))),
        ("新", "silk", 2, static slot => Say(slot, Part.New, Part.Num, "20")),
        ("红点", "wings", 6, static slot => slot.SetScrMemberInfo(Part.RedReminder, true)),
        ("灰色", "gem_ruby", 4, static slot => slot.SetScrMemberInfo(Part.Quality, true, "slot_purple", EnumIconColor.Gray)),
        ("停用", "gem_amber", 5, static slot => slot.Node.Get<Widget>()!.Alpha = .45f),
        ("未开", "", 0, static slot => slot.SetScrMemberInfo(Part.Lock, true)),
    ];

    public override void Fill(Node screen)
    {
        var qualities = Find(screen, "Qualities");
        string[] things = ["", "boots", "spear", "staff", "helmet", "sabre", "god_weapon"];
        // The index is the quality itself, so the order of things matters; quality 0 has no icon
        // and shows an empty slot.
        for (int quality = 0; quality < things.Length; quality++)
            Put(qualities.AddChild(Find(qualities, "quality")), things[quality], quality);
        var grid = Find(screen, "States");
        foreach (var (note, icon, quality, show) in states)
        {
            var cell = grid.AddChild(Find(grid, "state"));
            Text(cell, "note", note);
            show(Put(Find(cell, "slot"), icon, quality));
            // The action for this state greys only the quality frame; the icon is a separate
            // picture and needs its own look.
            if (note == "灰色") cell.Find("slot/Icon")!.Get<Picture>()!.Look = CanvasLook.Grey;
        }
        Icons(Find(screen, "Icons"));
    }

    /// <summary>
    /// Five icons are paired with five names by position. The last name is empty, so that icon gets
    /// no texture and shows its "empty" mark instead.
    /// </summary>
    static void Icons(Node row)
    {
        var icons = Enumerable.Range(0, 5).Select(_ => PageFiles.Build("CommonIconItem", row)).ToArray();
        foreach (var (icon, name) in icons.Zip(["pet_egg", "gem_emerald", "manual", "scroll", ""]))
            icon.Find("icon")!.Get<Picture>()!.Texture = name == "" ? null : PageFiles.Texture("icon_" + name);
        Text(icons[0], "num", "2");
        Text(icons[1], "num", "[FF8D78]3[-]/5");
        Text(icons[2], "name", "[6DB6FF]旧抄本");
        icons[3].Find("select")!.Active = true;
        icons[4].Find("empty")!.Active = true;
    }

    static void Hover(Node slot)
    {
        // Switched off first, so that the button can't take back the mark set below.
        slot.Get<Button>()!.Enabled = false;        // the mouse isn't there
        var mark = slot.Find("Hover")!;
        (mark.Active, mark.Get<Sprite>()!.Alpha) = (true, 1);
    }

    static UIItemNormalScr Put(Node node, string icon, int quality)
    {
        var slot = node.Get<UIItemNormalScr>()!;
        slot.Reset();
        // The quality also indexes the table of frames, so it must lie within it even at 0, where
        // the frame is turned off.
        slot.SetScrMemberInfo(Part.Quality, quality > 0, UIItemFreshUtility.uiItemQualityIcon[quality]);
        // Leaves early without an icon, so the icon part stays as Reset left it.
        if (icon == "") return slot;
        slot.SetScrMemberInfo(Part.Icon, true);
        node.Find("Icon")!.Get<Picture>()!.Texture = PageFiles.Texture("icon_" + icon);
        return slot;
    }

    /// <summary>
    /// Mark and words may be the same part, as for the cooling slot, where the second call adds the
    /// text "86".
    /// </summary>
    static void Say(UIItemNormalScr slot, Part mark, Part words, string text)
    {
        slot.SetScrMemberInfo(mark, true);
        slot.SetScrMemberInfo(words, true, text);
    }
}
