using System.IO.Compression;
using System.Text;
using ICSharpCode.SharpZipLib.BZip2;
using ICSharpCode.SharpZipLib.Zip;

/// <summary>Texts packed in the other formats: bzip2, zlib and a zip archive of one entry.</summary>
public static partial class ZipAndUnzipFile
{
    /// <summary>A text as bzip2, in base64.</summary>
    public static string Compress(string param) => Wrap(param, packed => new BZip2OutputStream(packed) { IsStreamOwner = false });

    /// <summary>The text in bzip2 bytes; they are not in base64.</summary>
    public static string DeCompress(byte[] Consure) => Text(new BZip2InputStream(new MemoryStream(Consure)));

    /// <summary>A text as zlib, in base64; <see cref="J_Decompress"/> reads it.</summary>
    public static string Y_compress(string param) =>
        Wrap(param, packed => new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true));

    public static string J_Decompress(string param) =>
        Text(new ZLibStream(new MemoryStream(Convert.FromBase64String(param)), CompressionMode.Decompress));

    /// <summary>A text as a zip archive, in base64; empty when that fails.</summary>
    public static string GZipFile(string param)
    {
        try
        {
            return Wrap(param, packed =>
            {
                var zip = new ZipOutputStream(packed) { IsStreamOwner = false };
                zip.PutNextEntry(new ZipEntry("text"));
                return zip;
            });
        }
        catch (Exception e)
        {
            Console.WriteLine(e.Message);
            return "";
        }
    }

    /// <summary>Reverses <see cref="GZipFile(string)"/>; empty for what is no such text.</summary>
    public static string UnGzipFile(string param)
    {
        try
        {
            var zip = new ZipInputStream(new MemoryStream(Convert.FromBase64String(param)));
            return zip.GetNextEntry() is null ? "" : Text(zip);
        }
        catch (Exception) { return ""; }
    }

    static string Wrap(string text, Func<Stream, Stream> packer)
    {
        using var packed = new MemoryStream();
        using (var stream = packer(packed)) stream.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }

    static string Text(Stream unpacker)
    {
        using var reader = new StreamReader(unpacker, Encoding.UTF8);
        return reader.ReadToEnd();
    }
}
