using Engine;

namespace Builder;

/// <summary>Reads rows with the game's own row class, to hear what it has against them.</summary>
sealed class RowReader(Type rowClass)
{
    /// <summary>Throws with the column that is to blame.</summary>
    public BasePrototype Read(TableRow row)
    {
        XmlRow element = row.Element;
        return Try(element, out var read) is { } fault ? throw row.Wrong(Culprit(element, fault), fault) : read;
    }

    /// <summary>What the row class throws, or logs as an error.</summary>
    string? Try(XmlRow element, out BasePrototype row)
    {
        string? fault = null;
        int thread = Environment.CurrentManagedThreadId;
        row = TableText.NewRow(rowClass);
        Log.Written += Listen;
        try { row.LoadData(element); }
        catch (Exception e) { fault = e.Message; }
        finally { Log.Written -= Listen; }
        return fault;

        void Listen(LogLevel level, string text)
        {
            if (level == LogLevel.Error && Environment.CurrentManagedThreadId == thread) fault = text;
        }
    }

    /// <summary>The column without which the row has no fault, or another one.</summary>
    string Culprit(XmlRow element, string fault)
    {
        foreach (var (name, value) in element.Attributes)
            if (Try(element.Without(name), out _) != fault) return $"{name}=\"{value}\"";
        return "a missing column";
    }
}
