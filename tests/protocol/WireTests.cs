/*
 * Checks the wire format in both directions against protoc. Random messages, one for each
 * MessageID, become fields of one large message All, so that a single run of protoc handles them
 * together. What protoc decodes must equal the text that Append builds by reflection; then protoc
 * encodes that text, and Split parses the bytes back. Plain strings are compared, so Text must
 * follow protoc's layout, field order and escapes exactly.
 */
using System.Collections;
using System.Diagnostics;
using System.Reflection;
using System.Text;
using com.quarn.common.message;

namespace Tests.Protocol;

/// <summary>Holds every message beside the standard implementation, which reads the same schemas.</summary>
public class WireTests
{
    const int firstField = 100_000;     // the message with number n is field firstField + n of one large message

    /// <summary>
    /// The paths come from the assembly's metadata; without the keys schemas, protoc and
    /// protocTools the lookups in Protoc throw.
    /// </summary>
    static readonly Dictionary<string, string> settings = Assembly.GetExecutingAssembly()
        .GetCustomAttributes<AssemblyMetadataAttribute>().ToDictionary(static a => a.Key, static a => a.Value!);

    [Fact]
    public void Others_read_what_is_written_here_and_write_what_is_read_here()
    {
        var random = new Random(1);
        // The fixed seed makes a failure repeatable. GetValues gives the ids in rising order, in
        // which protoc prints the fields of All too.
        var messages = Enum.GetValues<MessageID>().Select(id => Samples.Filled(id, random)).ToList();
        string sparse = Text(messages, unset: false), full = Text(messages, unset: true);

        Assert.Equal(sparse, Encoding.ASCII.GetString(Protoc("--decode=All", Join(messages, static m => m.ToSparseByteArray()))));
        Assert.Equal(full, Encoding.ASCII.GetString(Protoc("--decode=All", Join(messages, static m => m.ToByteArray()))));
        Assert.Equal(sparse, Text(Split(Protoc("--encode=All", Encoding.ASCII.GetBytes(sparse))), unset: false));
    }

    static byte[] Join(List<PacketDistributed> messages, Func<PacketDistributed, byte[]> write)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        foreach (var message in messages)
        {
            byte[] body = write(message);
            // A field's key is its number shifted by three bits, plus wire type 2 for a body with
            // its length before it. Message 200 has the field 100200 and so the key 801602.
            writer.Write7BitEncodedInt((firstField + (int)message.packetID) << 3 | 2);
            writer.Write7BitEncodedInt(body.Length);
            writer.Write(body);
        }
        return stream.ToArray();
    }

    static List<PacketDistributed> Split(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        var messages = new List<PacketDistributed>();
        while (reader.BaseStream.Position < bytes.Length)
        {
            var id = (MessageID)((reader.Read7BitEncodedInt() >> 3) - firstField);
            messages.Add(PacketDistributed.CreatePacket(id)!.ParseFrom(reader.ReadBytes(reader.Read7BitEncodedInt())));
        }
        return messages;
    }

    static byte[] Protoc(string what, byte[] input)
    {
        using var folder = new TempFolder();
        string schema = Path.Combine(folder.Path, "all.proto");
        var imports = from file in Directory.GetFiles(settings["schemas"]).Select(Path.GetFileName)
                      where file != "options.proto"
                      select $"import \"{file}\";\n";
        // Each field is named like its message's type, because Text prints the name of the class
        // where protoc prints that of the field.
        var fields = Enum.GetValues<MessageID>()
            .Select(static id => $"  optional com.quarn.common.message.{id} {id} = {firstField + (int)id};\n");
        File.WriteAllText(schema, $"syntax = \"proto2\";\n{string.Concat(imports)}message All {{\n{string.Concat(fields)}}}\n");

        using var protoc = Process.Start(new ProcessStartInfo(settings["protoc"],
            [what, "-I", folder.Path, "-I", settings["schemas"], "-I", settings["protocTools"], schema])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        var output = new MemoryStream();
        // The output is read while the input is written: otherwise both processes could wait for
        // ever, each on a full pipe.
        var reading = protoc.StandardOutput.BaseStream.CopyToAsync(output);
        protoc.StandardInput.BaseStream.Write(input);
        protoc.StandardInput.Close();
        reading.Wait();
        protoc.WaitForExit();
        Assert.Equal(0, protoc.ExitCode);
        return output.ToArray();
    }

    static string Text(List<PacketDistributed> messages, bool unset)
    {
        var text = new StringBuilder();
        foreach (var message in messages) Append(text, "", message.GetType().Name, message, unset);
        return text.ToString();
    }

    static void Append(StringBuilder text, string indent, string name, object value, bool unset)
    {
        if (value is string letters)
        {
            // A byte from 128 up becomes three octal digits, as protoc prints it: 路 is
            // \350\267\257. Quotes, backslashes and control characters pass unchanged, so the
            // samples must have none.
            var bytes = Encoding.UTF8.GetBytes(letters).Select(static b => b < 128 ? ((char)b).ToString() : $"\\{Convert.ToString(b, 8)}");
            text.Append($"{indent}{name}: \"{string.Concat(bytes)}\"\n");
        }
        else if (value is PacketDistributed message)
        {
            text.Append($"{indent}{name} {{\n");
            AppendFields(text, indent + "  ", message, unset);
            text.Append($"{indent}}}\n");
        }
        else text.Append($"{indent}{name}: {value}\n");
    }

    static void AppendFields(StringBuilder text, string indent, PacketDistributed message, bool unset)
    {
        var type = message.GetType();
        foreach (string name in Samples.Fields(type))
        {
            // A repeated field has no property of its plain name; its elements are in one that
            // ends in List and keeps the schema's first letter.
            if (type.GetProperty(Samples.Upper(name)) is not { } value)
            {
                foreach (object element in (IEnumerable)type.GetProperty(name + "List")!.GetValue(message)!)
                    Append(text, indent, name, element, unset);
                continue;
            }
            bool has = (bool)type.GetProperty("Has" + Samples.Upper(name))!.GetValue(message)!;
            // An unset nested message belongs to the full text alone, where ToByteArray is
            // expected to write it; unset strings and numbers are in neither.
            if (has || unset && value.PropertyType.IsSubclassOf(typeof(PacketDistributed)))
                Append(text, indent, name, value.GetValue(message)!, unset);
        }
    }
}
