/*
 * Sends texts through each pair of packing helpers and back, checks that packed data with a wrong
 * or excessive length is refused, and packs and unpacks folders with ZipControl. ZipControl is one
 * instance for the whole process, so the constructor and Dispose both reset it and the tests don't
 * inherit each other's state. Files live in a temporary folder made for each test, and
 * ZipControl's messages are gathered in a list.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using QuarnZipLib;

namespace Tests.ClientRoom;

public sealed class PackingTests : IDisposable
{
    readonly TempFolder folder = new();
    readonly List<string> log = [];

    public PackingTests()
    {
        ZipControl.Instance.Reset();
        ZipControl.Instance.SetLogAction(log.Add);
    }

    public void Dispose()
    {
        ZipControl.Instance.Reset();
        folder.Dispose();
    }

    /// <summary>
    /// Null stands for a long text built in the test, the numbers 0 to 49,999 in a row, 238,890
    /// signs; the empty text and signs of several bytes are the other edges.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("灯火长路")]
    [InlineData(null)]
    public void Every_packed_text_comes_back(string? text)
    {
        text ??= string.Concat(Enumerable.Range(0, 50_000));
        Assert.Equal(text, ZipAndUnzipFile.jieya(ZipAndUnzipFile.yasuo(text)));
        Assert.Equal(text, ZipAndUnzipFile.DecompressString(ZipAndUnzipFile.CompressString(text)));
        Assert.Equal(text, ZipAndUnzipFile.DecompressStringToString(ZipAndUnzipFile.CompressStringToString(text)));
        // Compress gives Base64 text while DeCompress takes bytes, so the test decodes in between.
        Assert.Equal(text, ZipAndUnzipFile.DeCompress(Convert.FromBase64String(ZipAndUnzipFile.Compress(text))));
        Assert.Equal(text, ZipAndUnzipFile.J_Decompress(ZipAndUnzipFile.Y_compress(text)));
        Assert.Equal(text, ZipAndUnzipFile.UnGzipFile(ZipAndUnzipFile.GZipFile(text)));
    }

    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(-1)]
    [InlineData(5)]
    [InlineData(7)]
    public void A_text_that_lies_about_its_length_is_refused(int length)
    {
        // The packed bytes begin with the unpacked length as a little-endian int. Two signs of
        // three UTF-8 bytes each make 6, so 5 and 7 are wrong by a single byte on either side.
        byte[] packed = Convert.FromBase64String(ZipAndUnzipFile.CompressStringToString("灯火"));
        Assert.Equal(6, BinaryPrimitives.ReadInt32LittleEndian(packed));
        BinaryPrimitives.WriteInt32LittleEndian(packed, length);
        Assert.Throws<InvalidDataException>(() => ZipAndUnzipFile.DecompressStringToString(Convert.ToBase64String(packed)));
        // The kind of exception is left open here, unlike in the line above.
        Assert.ThrowsAny<Exception>(() => ZipAndUnzipFile.jieya(packed));
    }

    [Fact]
    public void An_answer_that_unpacks_to_more_than_any_may_have_is_refused()
    {
        // One byte over the limit, and all zeros, so it packs to very little. The refusal must
        // therefore come from the unpacked size, not from the size of what arrives.
        byte[] packed = ZipAndUnzipFile.Compress(new byte[Engine.Web.MostBytes + 1]);
        Assert.True(packed.Length < 100_000);
        Assert.Throws<InvalidDataException>(() => ZipAndUnzipFile.jieya(packed));
    }

    [Fact]
    public void A_folder_becomes_an_archive_and_a_folder_again()
    {
        folder.Write("in/a.txt", "first");
        folder.Write("in/sub/b.txt", "second");
        folder.Write("in/a.txt.meta", "left out");
        folder.Write("in/empty.txt", "");
        ZipControl.AddFilePath(folder["in"]);
        // The second argument is the part cut from the front of each path, so the entries are
        // named from "in/" on and unpack below any folder.
        ZipControl.CompressToFile(folder["out/all.zip"], folder.Path + "/", 9);

        folder.Write("back/in/a.txt", "mine");
        var written = new List<string>();
        // Without overriding, the player's a.txt stays and isn't listed as written; b.txt is the
        // sole new file.
        ZipControl.FileUpCompress(folder["out/all.zip"], folder["back/"], written, bOverRide: false);
        Assert.Equal([folder["back/in/sub/b.txt"]], written);
        Assert.Equal("mine", File.ReadAllText(folder["back/in/a.txt"]));
        ZipControl.FileUpCompress(folder["out/all.zip"], folder["back/"], written, bOverRide: true);
        Assert.Equal("first", File.ReadAllText(folder["back/in/a.txt"]));
        // Four files went in and two are there: neither the .meta file nor the empty one came
        // back.
        Assert.Equal(2, Directory.GetFiles(folder["back"], "*", SearchOption.AllDirectories).Length);
    }

    [Fact]
    public void An_archive_writes_only_below_its_folder_and_a_damaged_one_is_reported()
    {
        // Names that climb out with either slash, climb after a step down, or are absolute; "fine"
        // is the one that may be written.
        using (var zip = ZipFile.Open(folder["evil.zip"], ZipArchiveMode.Create))
            foreach (string name in (string[])["../x", "a/../../x", "..\\x", folder["y"], "fine"])
                using (var entry = zip.CreateEntry(name).Open()) entry.Write("text"u8);
        ZipControl.FileUpCompress(folder["evil.zip"], folder["out/"], null, bOverRide: true);
        // The search covers the whole temporary folder, so a file written beside out/ would show
        // up too.
        Assert.Equal(["evil.zip", "fine"],
            Directory.GetFiles(folder.Path, "*", SearchOption.AllDirectories).Select(Path.GetFileName).Order());

        byte[] bytes = File.ReadAllBytes(folder["evil.zip"]);
        // A zip keeps its directory at the end, so the first third can't be opened as an archive.
        // The call must not throw, but leave a line in the log.
        File.WriteAllBytes(folder["half.zip"], bytes[..(bytes.Length / 3)]);
        ZipControl.FileUpCompress(folder["half.zip"], folder["out/"], null, bOverRide: true);
        Assert.Contains(log, line => line.StartsWith("Uncompress stopped"));
    }
}
