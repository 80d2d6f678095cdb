/*
 * Generates the MessageID enum and the Create method that PacketDistributed.CreatePacket calls.
 * Create picks the schema by id / 100, then that schema's own method picks the class; a number
 * without a message gives null. This rests on SchemaCheck's rule that a schema starts at a
 * multiple of 100 and has at most 100 messages, numbered in a row.
 */
using System.Text;

namespace Generator;

/// <summary>Writes the list of all message numbers, and the call that makes the message of a number.</summary>
static class FactoryWriter
{
    public static string Write(IReadOnlyCollection<Schema> schemas)
    {
        var code = new StringBuilder($$"""
            {{SchemaGenerator.Header}}
            /// <summary>The number of every message.</summary>
            public enum MessageID
            {

            """);
        // Each member is named like its class, because MessageNumbers.Of parses the type's name to
        // find the number.
        foreach (var schema in schemas)
            foreach (var message in schema.Messages)
                code.Append($"    {message.Name} = {message.Id},\n");
        code.Append("""
            }

            partial class PacketDistributed
            {
                // Two steps, so that the first message loads the classes of its own schema only.
                static PacketDistributed? Create(int id)
                {
                    switch (id / 100)
                    {

            """);
        // A schema that starts at 1200 gets case 12, which takes 1200 to 1299; it needs a first
        // message for that.
        foreach (var schema in schemas) code.Append($"            case {schema.Messages[0].Id / 100}: return Create_{schema.Name}(id);\n");
        code.Append("""
                        default: return null;
                    }
                }

            """);
        foreach (var schema in schemas)
        {
            code.Append($"\n    static PacketDistributed? Create_{schema.Name}(int id)\n    {{\n        switch (id)\n        {{\n");
            foreach (var message in schema.Messages) code.Append($"            case {message.Id}: return new {message.Name}();\n");
            code.Append("            default: return null;\n        }\n    }\n");
        }
        return code.Append("}\n").ToString();
    }
}
