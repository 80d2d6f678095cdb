/*
 * Fills the server selection screen from fixed samples: area tabs go into the left grid, with one
 * switched on, and each tuple of servers becomes a row in the right grid.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>A long list of servers, some busy, some with characters.</summary>
sealed class SelectServerUI : Page
{
    /// <summary>
    /// Status is the tail of a sprite name, so "busy" shows server_busy; an empty Level hides the
    /// row's role node.
    /// </summary>
    static readonly (string Name, string Status, string Level, bool New)[] servers =
    [
        ("丝路 18", "quiet", "58级", true), ("丝路 17", "quiet", "", false), ("雪山 09", "busy", "", false), ("长城 12", "full", "32级", false),
        ("丝路 16", "quiet", "", false), ("雪山 08", "closed", "", false),
    ];

    public override void Fill(Node screen)
    {
        foreach (string name in new[] { "为你推荐", "丝路 1-20", "雪山 1-20", "长城 1-12" })
        {
            var group = PageFiles.Build("ServerAreaItem", Find(screen, "svLeft/Grid"));
            Text(group, "name", name);
            group.Get<Toggle>()!.Value = name == "丝路 1-20";
        }
        Find(screen, "svRight/Table").Active = false;
        foreach (var (name, status, level, isNew) in servers)
        {
            var row = PageFiles.Build("ServerListItem", Find(screen, "svRight/Grid"));
            Text(row, "name", name);
            Find(row, "status").Get<Sprite>()!.SpriteName = "server_" + status;
            Find(row, "recommend").Active = isNew;
            Find(row, "role").Active = level != "";
            // Runs for rows whose role node was just switched off too, so both paths under it must
            // be found there as well.
            Text(row, "role/level", level);
            Find(row, "role/head").Get<Picture>()!.Texture = PageFiles.Texture("portrait_man");
        }
    }
}
