/*
 * Fills the screen with four sample plates, each a HeadUIItem under objectEnable with one built
 * control per line of text. They range from a bare name to a name with two more rows.
 */
using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>Plates over the heads of people on the road.</summary>
sealed class HeadUI : Page
{
    public override void Fill(Node screen)
    {
        Plate(screen, new(-27, -14), ("UIHead_name", "云行客"), ("UIHead_warGroup", "长风战团 百夫长"), ("UIHead_glory", "掌灯人"));
        Plate(screen, new(86, 74), ("UIHead_name", "[FF8D78]流沙匪"));
        Plate(screen, new(300, 20), ("UIHead_name", "[FFC65C]沙狼"));
        Plate(screen, new(-300, 40), ("UIHead_name", "柳三娘"), ("UIHead_title", "「裁缝铺」"));
    }

    /// <summary>
    /// Rows go upwards from the first, 22 apart: three of them stand at 10, 32 and 54.
    /// </summary>
    static void Plate(Node screen, Vector2 place, params (string Control, string Text)[] rows)
    {
        var plate = PageFiles.Build("HeadUIItem", Find(screen, "objectEnable"));
        plate.LocalPosition = new(place, 0);
        for (int i = 0; i < rows.Length; i++)
        {
            var row = PageFiles.Build(rows[i].Control, Find(plate, "table"));
            row.LocalPosition = new(0, 10 + 22 * i, 0);
            row.GetBelow<Label>()!.Text = rows[i].Text;
        }
    }
}
