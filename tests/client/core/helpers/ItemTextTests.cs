/*
 * Checks how items become chat links, how an id is resolved to a name and looks, and how vectors
 * are converted for the servers. The constructor loads a few prototype rows that the lookups rely
 * on, and Dispose clears all prototype data again.
 */
using System.Numerics;
using com.quarn.common.message;

namespace Tests.ClientRoom;

public sealed class ItemTextTests : IDisposable
{
    public ItemTextTests()
    {
        TestGame.PutRows<ItemPrototype>("<p id='20101' name='Lamp oil' quality='3' icon='oil' desc='Burns.'/><p id='20102' name='Lore: Roar' quality='3'/>");
        TestGame.PutRows<EquipPrototype>("<p id='30001' name='Blade' quality='4'/>");
        TestGame.PutRows<NPCPrototype>("<p id='7' name='Keeper'/>");
    }

    public void Dispose() => PrototypeManager.Instance.ClearAllData();

    [Fact]
    public void Things_become_links_in_a_chat_message()
    {
        // Made from a prototype alone, the link has a count of 1.
        Assert.Equal("[msg:4:Lamp oil:3:4000|20101|1]",
            CommonUtils.ItemToString(PrototypeManager.Instance.GetPrototype<ItemPrototype>(20101)));
        Assert.Equal("[msg:4:Lamp oil:3:4000|20101|5]", Link(new() { Bid = 4000, Sid = 20101, Num = 5 }));
        Assert.Equal("[msg:4:Lore： Roar:3:4000|20102|5]", Link(new() { Bid = 4000, Sid = 20102, Num = 5 }));     // one more colon would break it
        var blade = new EquipInfo { Sid = 30001, Slevel = 2 };
        blade.AddCharAttr(new() { Key = 7, Value = 120 });
        // Slevel 2 follows the id, and the attribute is written as key#value.
        Assert.Equal("[msg:4:Blade:4:5000|30001|2|0|0|0|7#120|0|0]", CommonUtils.ToEquipString(blade));
        blade = new EquipInfo { Sid = 30001, MakeType = 1, MakerName = "灯" };
        blade.AddSaveWashInfoList(new() { AttrId = 1, AttrVal = 5 });
        blade.AddSaveWashInfoList(new() { AttrId = 2, AttrVal = 6 });
        // Wash entries are joined by "=". A piece without attributes leaves its field empty, so
        // the maker's type and name keep their positions.
        Assert.Equal("[msg:4:Blade:4:5000|30001|0|0|1#5=2#6|0||1|灯]", Link(new() { Bid = 5000, Sid = 30001, Num = 1, EquipInfo = blade }));
        blade.MakerName = "[GM]An|a:)";      // would end the link, and part its fields
        // The opening bracket stays as it is; the closing one, the bar and the colon become
        // full-width.
        Assert.EndsWith("|1|[GM］An｜a：)]", CommonUtils.ToEquipString(blade));

        static string Link(BackpackInfo record)
        {
            var item = new PackageItem();
            item.Refresh(record);
            return CommonUtils.ItemToString(item);
        }
    }

    [Fact]
    public void Every_kind_of_thing_tells_what_it_looks_like()
    {
        Assert.Equal(new(EnumBID.Item, 20101, 5, "Lamp oil", "oil", 3, "Burns."), Utilities.GetItemDataInfo(4000, 20101, 5));
        Assert.Equal("Keeper", Utilities.GetItemDataInfo(9000, 7, 1)?.Name);
        // Nothing has id 1 among the equipment, so the result is null. Below, 7 exists as an NPC,
        // but 12000 doesn't lead to it.
        Assert.Null(Utilities.GetItemDataInfo(5000, 1, 1));
        Assert.Null(Utilities.GetItemDataInfo(12000, 7, 1));
    }

    [Fact]
    public void Places_go_to_the_servers_in_ten_thousandths()
    {
        var sent = CommonUtils.ToPBVector3(new(2.34567f, -.00009f, -1.99999f));
        // Fractions are cut towards zero, not rounded: 23456.7 gives 23456, -.9 gives 0 and
        // -19999.9 gives -19999.
        Assert.Equal((23456, 0, -19999), (sent.X, sent.Y, sent.Z));
        Assert.Equal(new Vector3(1.5f, -.0002f, 0), CommonUtils.ToVector3(new() { X = 15000, Y = -2 }));
        var direction = CommonUtils.NomallizeToPBVector3(new(3, 0, 4));
        // The length is 5, so the direction is (.6, 0, .8).
        Assert.Equal((6000, 8000), (direction.X, direction.Z));
        // A zero vector has no length to divide by, and must still give 0.
        Assert.Equal(0, CommonUtils.NomallizeToPBVector3(Vector3.Zero).X);
    }
}
