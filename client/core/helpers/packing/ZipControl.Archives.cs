/*
 * Writes the collected files into a zip archive and unpacks archives from a path or an open
 * stream. CreateCompressFile works through m_FileList, which has to be filled beforehand, and
 * hands each file to WriteFileToCompressFile, where FILTER_NAME shapes the entry names. Both forms
 * of UnCompressFile end in one loop that passes each entry to WriteFileToLocalFile, with ROOT_PATH
 * as the folder when none is given. Progress goes to LogoutMessage, so a log action must be set
 * first for it to be seen.
 */
using ICSharpCode.SharpZipLib.Checksum;
using ICSharpCode.SharpZipLib.Zip;

namespace QuarnZipLib;

/// <summary>Writing and reading the archives.</summary>
public sealed partial class ZipControl
{
    /// <summary>Packs the collected files and forgets them. The filter is cut out of their paths; levels run from 1 to 9.</summary>
    public void CreateCompressFile(string strName, string strFilter, int iLevel)
    {
        if (!CheckStringValid(strName))
        {
            LogoutMessage($"param strName ({strName}) invalid");
            return;
        }
        // An empty filter leaves the one from an earlier call in force.
        if (CheckStringValid(strFilter)) FILTER_NAME = strFilter;
        // Only forward slashes count: "out/a.zip" gives "out", while a bare "a.zip" gives an empty
        // folder and is refused below.
        string folder = GetFilePath(strName);
        if (!CheckStringValid(folder))
        {
            LogoutMessage($"output path ({folder}) invalid");
            return;
        }
        if (iLevel is < 1 or > 9) return;
        Directory.CreateDirectory(folder);
        // The block ends before success is reported, because disposing the writer is what writes
        // the archive's closing directory.
        using (var pWriter = new ZipOutputStream(File.Create(strName)))
        {
            LogoutMessage($"compress out put file name is: {strName}");
            pWriter.SetLevel(iLevel);
            LogoutMessage("File List :");
            foreach (string file in m_FileList) WriteFileToCompressFile(file, pWriter);
        }
        LogoutMessage($"file: {strName} Create OK!!!");
        // Reached only after a complete write; an early return or an exception keeps the list for
        // another try.
        m_FileList.Clear();
    }

    /// <summary>Adds one file; an empty one gets no entry.</summary>
    public void WriteFileToCompressFile(string strName, ZipOutputStream? pWriter)
    {
        if (!CheckStringValid(strName) || pWriter is null || !File.Exists(strName)) return;
        var content = File.ReadAllBytes(strName);
        if (content.Length == 0) return;
        var crc = new Crc32();
        crc.Update(content);
        string name = FILTER_NAME == "" ? strName : strName.Replace(FILTER_NAME, "");
        // Size and checksum are declared before the data, so the whole file is read first;
        // CloseEntry throws if the written bytes don't match them.
        pWriter.PutNextEntry(new ZipEntry(name) { DateTime = Clock.UtcNow.ToLocalTime(), Size = content.Length, Crc = crc.Value });
        pWriter.Write(content);
        pWriter.CloseEntry();
        LogoutMessage($"file: {name}");
    }

    /// <summary>Unpacks an archive into a folder, given with its last slash; notes each file that it wrote.</summary>
    public void UnCompressFile(string strName, string strDestPath, List<string>? listFlag, bool bOverRide)
    {
        LogoutMessage($"Uncompress file: {strName}");
        LogoutMessage($"Uncompress Path: {strDestPath}");
        if (!CheckStringValid(strName))
        {
            LogoutMessage($"file name: {strName} is invalid");
            return;
        }
        if (!File.Exists(strName))
        {
            LogoutMessage($"file : {strName} is not exists");
            return;
        }
        using var file = File.OpenRead(strName);
        UnCompressFile(file, strDestPath, listFlag, bOverRide);
    }

    /// <summary>As the other form; what fails ends the unpacking and is reported, files written before stay.</summary>
    public void UnCompressFile(Stream? pStream, string strDestPath, List<string>? listFlag, bool bOverRide)
    {
        if (pStream is null) return;
        if (!CheckStringValid(strDestPath)) strDestPath = ROOT_PATH;
        try
        {
            // Disposing the reader also closes the caller's stream.
            using var pReader = new ZipInputStream(pStream);
            while (pReader.GetNextEntry() is { } entry) WriteFileToLocalFile(strDestPath, entry, pReader, bOverRide, listFlag);
        }
        catch (Exception e)
        {
            string failure = $"Uncompress stopped: {e.Message}";
            Log.Error(failure);
            LogoutMessage(failure);
        }
    }

    /// <summary>Writes one entry out; one whose name leads out of the folder is passed over.</summary>
    public void WriteFileToLocalFile(string strPath, ZipEntry? pEntry, ZipInputStream? pReader, bool bOverRide, List<string>? listFlag)
    {
        if (!CheckStringValid(strPath) || pEntry is null || pReader is null) return;
        // Compares whole path segments: "a..b.txt" passes, but "a/../b.txt" is skipped although it
        // would stay inside. It must come before any folder is created.
        if (Path.IsPathRooted(pEntry.Name) || pEntry.Name.Split('/', '\\').Contains("..")) return;
        // Plain joining, hence the last slash: "out/" and "a/b.txt" give "out/a". A folder entry
        // "a/b/" gets its folder here and then stops at the empty content.
        Directory.CreateDirectory(strPath + GetFilePath(pEntry.Name));
        using var content = new MemoryStream();
        pReader.CopyTo(content);
        if (content.Length == 0) return;
        string target = strPath + pEntry.Name;
        if (File.Exists(target) && !bOverRide)
        {
            LogoutMessage($"file: {target} do not uncompress, cause the file exists");
            return;
        }
        LogoutMessage($"Uncompress file : {target} ");
        // The buffer can be longer than what was read, so only the filled part is written.
        File.WriteAllBytes(target, content.GetBuffer().AsSpan(0, (int)content.Length));
        listFlag?.Add(target);
        LogoutMessage($"Uncompress file OK: {target}");
    }
}
