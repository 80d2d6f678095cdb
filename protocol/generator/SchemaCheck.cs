/*
 * Checks names and numbers across all schemas and yields each mistake instead of throwing it, so
 * that one run can report many. The first pass notes in homes which schema has each message, and
 * checks the message numbers. Only then can the second pass look up the records that fields use,
 * since a record may be declared in a later schema. Nothing runs until the caller loops over the
 * result.
 */
namespace Generator;

/// <summary>Finds the mistakes that only show when all schemas are known.</summary>
public static class SchemaCheck
{
    /// <summary>
    /// Field 31 has at most the tag 250, within the two bytes that ClassWriter allows for;
    /// FactoryWriter divides by the same 100.
    /// </summary>
    const int blockSize = 100, highestField = 31;

    public static IEnumerable<Mistake> Check(IReadOnlyCollection<Schema> schemas)
    {
        var homes = new Dictionary<string, Schema>();
        var blocks = new Dictionary<int, Schema>();
        foreach (var schema in schemas)
        {
            foreach (var message in schema.Messages)
                if (homes.TryGetValue(message.Name, out var home))
                    yield return new(message.Place, $"{home.Name}.proto has a message {message.Name} too.");
                else homes.Add(message.Name, schema);
            foreach (var mistake in CheckNumbers(schema, blocks)) yield return mistake;
        }
        foreach (var schema in schemas)
            foreach (var message in schema.Messages)
                foreach (var mistake in CheckFields(schema, message, homes)) yield return mistake;
    }

    static IEnumerable<Mistake> CheckNumbers(Schema schema, Dictionary<int, Schema> blocks)
    {
        if (schema.Messages.Count == 0) yield break;
        var first = schema.Messages[0];
        int expected = first.Id;
        if (expected <= 0 || expected % blockSize != 0)
            yield return new(first.Place, $"The first number of a schema is a multiple of {blockSize}, not {expected}.");
        else if (blocks.TryGetValue(expected, out var other))
            yield return new(first.Place, $"{other.Name}.proto has the numbers from {expected} too.");
        else blocks.Add(expected, schema);
        foreach (var message in schema.Messages)
        {
            if (message.Id != expected)
                yield return new(message.Place, $"{message.Name} has the number {message.Id}, but {expected} is next.");
            // Goes on from the number found, so one jump gives one mistake: in 300, 301, 305, 306
            // only 305 is reported.
            expected = message.Id + 1;
        }
        // Index 100 is the 101st message, the first one too many.
        if (schema.Messages.Count > blockSize)
            yield return new(schema.Messages[blockSize].Place, $"A schema has at most {blockSize} messages.");
    }

    static IEnumerable<Mistake> CheckFields(Schema schema, Message message, Dictionary<string, Schema> homes)
    {
        var names = new HashSet<string>();
        // Starting at 0 also rejects field numbers of 0 or less. Gaps are allowed: 1, 4, 5 passes.
        int last = 0;
        foreach (var field in message.Fields)
        {
            if (!names.Add(field.Name)) yield return new(field.Place, $"{message.Name} has a field {field.Name} already.");
            if (field.Number <= last)
                yield return new(field.Place, $"{field.Name} has the number {field.Number}, but field numbers rise and {last} is taken.");
            if (field.Number > highestField) yield return new(field.Place, $"Field numbers end at {highestField}.");
            last = field.Number;
            if (!field.IsRecord) continue;
            // For a name that two schemas declare, homes keeps the first, so the import is checked
            // against that one.
            if (!homes.TryGetValue(field.Type, out var home)) yield return new(field.Place, $"There is no record {field.Type}.");
            else if (home != schema && !schema.Imports.Contains(home.Name + ".proto"))
                yield return new(field.Place, $"{field.Type} needs the import of \"{home.Name}.proto\".");
        }
    }
}
