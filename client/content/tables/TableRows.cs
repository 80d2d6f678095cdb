/// <summary>The short ways to a table's rows: ItemPrototype.Of(11001), ItemPrototype.All.</summary>
public static class TableRows
{
    extension<T>(T) where T : BasePrototype
    {
        /// <summary>The row with this id. When there is none, the log says so, unless the id is 0 or less, which means none.</summary>
        public static T? Of(int id) => id > 0 ? Tables.GetPrototype<T>(id) : Tables.Find<T>(id);

        /// <summary>A new list of all rows, empty when there is no such table.</summary>
        public static List<T> All => Tables.GetTableList<T>();
    }

    static PrototypeManager Tables => PrototypeManager.Instance;
}
