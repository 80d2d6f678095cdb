using System.Text;

namespace Builder;

/// <summary>Packs the tables once all of them have passed their check. The server gets them as plain files.</summary>
static class TablesStep
{
    public static void Make(IReadOnlyList<Source> sources, PackageWriter package)
    {
        var book = new TableBook(sources);
        SourceException[] faults = [.. book.Faults, .. new TableCheck([.. book.Tables], AssetNames.In(sources[0])).Faults()];
        if (faults.Length > 0) throw new AggregateException(faults);
        foreach (var table in book.Tables)
        {
            string file = $"tables/{table.Name}.xml";
            byte[] bytes = Encoding.UTF8.GetBytes(table.ToString());
            if (table.Type is not null) package.Add("text", table.Name, file, bytes);
            package.Beside[file] = bytes;
        }
        // The game takes a missing table for a broken package; an empty one is one that nobody has written yet.
        foreach (string name in TableNames.All.Concat(TableNames.Testing).Except(book.Tables.Select(table => table.Name)))
            package.Add("text", name, $"tables/{name}.xml", []);
    }
}
