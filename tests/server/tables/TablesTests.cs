/*
 * Feeds Tables with a single row of XML to see how cells become the values of a record, and then
 * has it read the real table of each record in the server's assembly.
 */
using System.Numerics;
using System.Reflection;
using System.Text;
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class TablesTests
{
    [Table("Pond")]
    sealed record PondRow(
        int Id, bool Deep, [Column("at")] Vector2 Middle, int[][] Fish, Goods Fee, Dictionary<Stat, long> Gives, int Bait = 4);

    [Fact]
    public void Columns_are_read_as_the_record_asks()
    {
        // A Vector2 takes the first and third of three numbers, so "1.5,9,2" gives (1.5, 2); Bait
        // has no column and keeps its default of 4.
        var row = Read("""id="3" deep="1" at="1.5,9,2" fish="1,2|3" fee="2004,5|4000,11001,2|11002,111002,3" gives="3002,10" other="x" """);
        Assert.Equal((true, new Vector2(1.5f, 2), 10, 4), (row.Deep, row.Middle, row.Gives[Stat.MaxHP], row.Bait));
        Assert.Equal([[1, 2], [3]], row.Fish);
        Assert.Equal("2000,2004,5|4000,11001,2|4000,11002,3", row.Fee.ToString());
    }

    [Fact]
    public void A_bad_cell_names_its_table_row_and_column() =>
        Assert.StartsWith("""Pond, row 3, fee="2004,-5":""",
            Assert.Throws<InvalidDataException>(() => Read("""id="3" fee="2004,-5" """)).Message);

    [Fact]
    public void Every_record_of_the_server_can_read_its_table()
    {
        var records = typeof(GameServer).Assembly.GetTypes().Where(type => type.IsDefined(typeof(TableAttribute)));
        // All is generic, hence the reflection; a table that can't be read makes Invoke throw.
        Assert.All(records, type => typeof(Tables).GetMethod(nameof(Tables.All))!.MakeGenericMethod(type).Invoke(Tables.Built, null));
    }

    /// <summary>
    /// The columns must contain id="3", the row asked for.
    /// </summary>
    static PondRow Read(string columns) => new Tables(_ => Encoding.UTF8.GetBytes($"<ponds><pond {columns}/></ponds>")).Get<PondRow>(3);
}
