/*
 * Builds 130 tables of 770 rows as XML text in memory, loads them all into the PrototypeManager,
 * and then looks up single rows. Table makes one text, with rows from Words for translations and
 * from Numbers for the other types.
 */
using System.Text;
using Engine;

namespace Bench;

/// <summary>All configuration tables at their expected full size: 130 with 100,000 rows, 20 MB.</summary>
static class TableBench
{
    const int tableCount = 130, rowCount = 770;

    public static void Run()
    {
        // Program has set the level to Error; this lets warnings from the loading through.
        Log.Least = LogLevel.Warning;
        var tables = Enumerable.Range(0, tableCount).Select(Table).ToList();
        Console.WriteLine($"{tables.Sum(t => Encoding.UTF8.GetByteCount(t.Text!)) / 1e6:0.0} MB in {tableCount * rowCount:N0} rows");

        // Timed once and before Measure.Call, whose warm-up would hide what only the first load
        // costs.
        double first = Measure.Milliseconds(() => PrototypeManager.Instance.LoadTexts(tables));
        Console.WriteLine($"| load all tables, as at the start of the game | {first:0} ms | |");
        Measure.Call("load all tables again", () =>
        {
            PrototypeManager.Instance.LoadTexts(tables);
            return null;
        });
        int id = 0;
        // Steps through the ids 1 to 770 and back to 1, so each lookup asks for an id that the
        // tables have.
        Measure.Call("find a row by its id", () => PrototypeManager.Instance.GetPrototype<ItemPrototype>(id = id % rowCount + 1));
    }

    static (string, string? Text) Table(int index)
    {
        // Five types take turns, so each comes 26 times, with the same ids in each of its tables.
        string type = (index % 5) switch
        {
            0 => nameof(TranslatePrototype), 1 => nameof(ItemPrototype), 2 => nameof(NPCPrototype), 3 =>
                nameof(SkillLogicPrototype), _ => nameof(SystemPrototype),
        };
        var text = new StringBuilder($"<?xml version=\"1.0\" encoding=\"utf-8\"?>\n<rows type=\"{type}\">\n");
        for (int id = 1; id <= rowCount; id++) text.Append(type == nameof(TranslatePrototype) ? Words(id) : Numbers(id));
        return (type, text.Append("</rows>\n").ToString());
    }

    static string Words(int id) =>
        $"""  <row id="{id}" ChineseSimplified="第 {id} 盏灯照着沙海上的商队，一直到天亮。" """
        + $"""English="Lamp {id} lights the caravans in the sea of sand until the morning comes." />{'\n'}""";

    /// <summary>
    /// Values follow from the id: row 125 has level 5 and price 875.
    /// </summary>
    static string Numbers(int id) =>
        $"""  <row id="{id}" nameId="{id + 100000}" descId="{id + 150000}" icon="icon_lamp_{id}" quality="3" """
        + $"""level="{id % 60}" type="2" price="{id * 7}" model="lamp" """
        + $"""coolDown="1500" attrInfo="3001,{id}|3005,20" castEffect="12|13" />{'\n'}""";
}
