using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

/// <summary>Packs and unpacks texts, bytes and files as gzip; see also the other half for bzip2, zlib and zip texts.</summary>
public static partial class ZipAndUnzipFile
{
    /// <summary>The gzip bytes of a text.</summary>
    public static byte[] yasuo(string compression) => Pack(Encoding.UTF8.GetBytes(compression));

    /// <summary>The text that gzip bytes hold; they come from the web, and a few can hold more than the memory.</summary>
    public static string jieya(byte[] press) => Encoding.UTF8.GetString(Unpack(press, Web.MostBytes));

    public static byte[] Compress(byte[] data) => Plainly(() => Pack(data));

    public static byte[] Decompress(byte[] data) => Plainly(() => Unpack(data));

    /// <summary>A text's gzip bytes in base64.</summary>
    public static string CompressString(string str) => Convert.ToBase64String(Compress(Encoding.UTF8.GetBytes(str)));

    public static string DecompressString(string str) => Encoding.UTF8.GetString(Decompress(Convert.FromBase64String(str)));

    /// <summary>A text's length in bytes, then its gzip bytes, in base64.</summary>
    public static string CompressStringToString(string? toCompress)
    {
        if (string.IsNullOrEmpty(toCompress)) return "";
        var text = Encoding.UTF8.GetBytes(toCompress);
        var length = new byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(length, text.Length);
        return Convert.ToBase64String([.. length, .. Pack(text)]);
    }

    /// <summary>Reverses <see cref="CompressStringToString"/>; a text that isn't as long as it says is an error.</summary>
    public static string DecompressStringToString(string? toDecompress)
    {
        if (string.IsNullOrEmpty(toDecompress)) return "";
        var bytes = Convert.FromBase64String(toDecompress);
        if (bytes.Length < 4) throw new InvalidDataException("The packed text ends before it begins.");
        int length = BinaryPrimitives.ReadInt32LittleEndian(bytes);
        var text = Unpack(new MemoryStream(bytes, 4, bytes.Length - 4), length);
        if (text.Length != length) throw new InvalidDataException($"The packed text doesn't have the {length} bytes that it names.");
        return Encoding.UTF8.GetString(text);
    }

    /// <summary>
    /// Packs a file; false, with the reason on the console, when that breaks off. Files that can't be opened are an error.
    /// </summary>
    public static bool GZipFile(string sourcefilename, string zipfilename)
    {
        using var source = File.OpenRead(sourcefilename);
        using var target = File.Create(zipfilename);
        return Try(() =>
        {
            var content = new byte[source.Length];
            source.ReadExactly(content);
            target.Write(Pack(content));
        });
    }

    /// <summary>Packs a file and gives the packed bytes; none when that breaks off.</summary>
    public static byte[] GZipFile1(string sourcefilename, string zipfilename) =>
        GZipFile(sourcefilename, zipfilename) ? File.ReadAllBytes(zipfilename) : [];

    public static bool UnGzipFile(string zipfilename, string unzipfilename)
    {
        using var packed = new GZipStream(File.OpenRead(zipfilename), CompressionMode.Decompress);
        using var target = File.Create(unzipfilename);
        return Try(() => packed.CopyTo(target));
    }

    static byte[] Pack(byte[] data)
    {
        // The stream would write nothing at all.
        if (data.Length == 0) return Convert.FromHexString("1F8B0800000000000003" + "0300" + "0000000000000000");
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionMode.Compress)) gzip.Write(data);
        return packed.ToArray();
    }

    static byte[] Unpack(byte[] data, long most = long.MaxValue) => data.Length > 0
        ? Unpack(new MemoryStream(data), most)
        : throw new InvalidDataException("These bytes are no gzip: there are none.");

    static byte[] Unpack(MemoryStream packed, long most)
    {
        using var gzip = new GZipStream(packed, CompressionMode.Decompress);
        using var plain = new MemoryStream();
        var part = new byte[4096];
        while (gzip.Read(part) is > 0 and var count)
        {
            if (plain.Length + count > most) throw new InvalidDataException($"These bytes hold more than {most}.");
            plain.Write(part, 0, count);
        }
        return plain.ToArray();
    }

    /// <summary>What fails does so with a plain error that only keeps the message.</summary>
    static byte[] Plainly(Func<byte[]> work)
    {
        try { return work(); }
        catch (Exception e) { throw new Exception(e.Message); }
    }

    static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e)
        {
            Console.WriteLine(e.Message);
            return false;
        }
    }
}
