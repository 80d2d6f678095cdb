/*
 * Generates the C# source of one message class and appends it to the given code. Write goes
 * through the fields once for the members, then once each for the statements of SizeOf, Writing
 * and Reading, with fixed text between. SizeOf and Writing must agree on which fields are present,
 * or the body won't have the size that was taken. The strings call CodedOutput and CodedInput, so
 * a change to the methods there must be made here too.
 */
using System.Text;

namespace Generator;

/// <summary>Writes the class of a message.</summary>
static class ClassWriter
{
    public static void Write(StringBuilder code, Message message)
    {
        var fields = message.Fields;
        WriteSummary(code, "", message.Comment);
        code.Append($"public sealed partial class {message.Name} : PacketDistributed\n{{\n");
        foreach (var field in fields)
        {
            code.Append($"    public const int {field.Name}FieldNumber = {field.Number};\n");
            if (field.Repeated) WriteRepeated(code, field);
            else WriteOptional(code, field);
        }
        // In these strings double braces hold a value and single ones are plain text; the blank
        // line at the end gives the last line its line break. The size starts at -1 because 0 is a
        // real size, that of a message with nothing in it.
        code.Append($$"""
                int memoizedSerializedSize = -1;

                public override int SerializedSize()
                {
                    if (memoizedSerializedSize != -1) return memoizedSerializedSize;
                    int size = 0;

            """);
        foreach (var field in fields) code.Append($"        {SizeOf(field)}\n");
        code.Append($$"""
                    return memoizedSerializedSize = size;
                }

                public override void WriteTo(ref CodedOutput data)
                {
                    if (data.WritesUnset) SerializedSize();

            """);
        foreach (var field in fields) code.Append($"        {Writing(field)}\n");
        code.Append($$"""
                }

                public override PacketDistributed MergeFrom(ref CodedInput input, PacketDistributed _Inst)
                {
                    var target = ({{message.Name}})_Inst;
                    for (uint tag; (tag = input.ReadTag()) != 0;)
                        switch (tag)
                        {

            """);
        // The label is the whole tag, so a known number with another wire type goes to the default
        // and is skipped.
        foreach (var field in fields) code.Append($"                case {Tag(field)}: {Reading(field)} break;\n");
        code.Append("""
                            default: input.Skip(tag); break;
                        }
                    return target;
                }

                public override bool IsInitialized() => true;
            }


            """);
    }

    static void WriteOptional(StringBuilder code, Field field)
    {
        string name = field.Name, upper = Upper(name), type = Type(field);
        string slot = field.IsRecord ? $"{type}? {name}_" : type == "string" ? $"string {name}_ = \"\"" : $"{type} {name}_";
        // A record that was never set is made when someone first looks at it.
        string value = field.IsRecord ? $"has{upper} ? {name}_! : {name}_ ??= new()" : $"{name}_";
        // Looking at an unset record makes it but leaves its has flag false, so a sparse body
        // still omits it.
        code.Append($"    bool has{upper};\n    {slot};\n    public bool Has{upper} => has{upper};\n");
        WriteSummary(code, "    ", field.Comment);
        code.Append($$"""
                public {{type}} {{upper}} { get => {{value}}; set { {{name}}_ = value; has{{upper}} = true; } }
                public void Set{{upper}}({{type}} value) => {{upper}} = value;

            """);
    }

    static void WriteRepeated(StringBuilder code, Field field)
    {
        string name = field.Name, upper = Upper(name), type = Type(field);
        code.Append($"    List<{type}>? {name}_;\n");
        WriteSummary(code, "    ", field.Comment);
        // The list stays null until the first value is added or read; Elements and CodedOutput
        // take null as empty.
        code.Append($$"""
                public Elements<{{type}}> {{name}}List => new({{name}}_);
                public int {{name}}Count => {{name}}List.Count;
                public {{type}} Get{{upper}}(int index) => {{name}}List[index];
                public void Add{{upper}}({{type}} value) => ({{name}}_ ??= []).Add(value);

            """);
    }

    static string SizeOf(Field field)
    {
        // Field 15 has at most the tag 122, which fits in one byte; field 16 starts at 128 and
        // needs two.
        int tagSize = Tag(field) < 128 ? 1 : 2;
        if (field.Repeated) return $"size += CodedOutput.Size({tagSize}, {field.Name}_);";
        // There is no has test, because the property makes an unset record and Writing sends it
        // empty when WritesUnset holds.
        if (field.IsRecord) return $"size += {tagSize} + CodedOutput.Size({Upper(field.Name)});";
        return $"if (has{Upper(field.Name)}) size += {tagSize} + CodedOutput.Size({field.Name}_);";
    }

    static string Writing(Field field)
    {
        if (field.Repeated) return $"data.Write({Tag(field)}, {field.Name}_);";
        if (field.IsRecord) return $"if (has{Upper(field.Name)} || data.WritesUnset) data.Write({Tag(field)}, {Upper(field.Name)});";
        return $"if (has{Upper(field.Name)}) data.Write({Tag(field)}, {field.Name}_);";
    }

    static string Reading(Field field)
    {
        string value = field.Type switch
        {
            "int32" => "input.ReadInt32()",
            "int64" => "input.ReadInt64()",
            "string" => "input.ReadString()",
            _ => $"input.ReadRecord(new {field.Type}())",
        };
        // CountAhead reads from a copy, so the value is still there for Add. A field that isn't
        // repeated but comes twice keeps the last value.
        return field.Repeated
            ? $"(target.{field.Name}_ ??= new(input.CountAhead({Tag(field)}))).Add({value});"
            : $"target.{Upper(field.Name)} = {value};";
    }

    static void WriteSummary(StringBuilder code, string indent, string comment)
    {
        if (comment == "") return;
        // Ampersands go first, or those that the second step brings in would be escaped again.
        comment = comment.Replace("&", "&amp;").Replace("<", "&lt;");
        code.Append($"{indent}/// <summary>{char.ToUpperInvariant(comment[0])}{comment.Substring(1).TrimEnd('.')}.</summary>\n");
    }

    /// <summary>
    /// The number times 8 plus the wire type, 0 for a varint and 2 for what has a length: field 3
    /// gives 24 as int32 and 26 as string.
    /// </summary>
    static int Tag(Field field) => field.Number * 8 + (field.Type is "int32" or "int64" ? 0 : 2);

    static string Upper(string name) => char.ToUpperInvariant(name[0]) + name.Substring(1);

    static string Type(Field field) => field.Type switch { "int32" => "int", "int64" => "long", var type => type };
}
