using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Builder;

/// <summary>A file of the assets folder on its way into a package.</summary>
public sealed class Source(Sources all, string file)
{
    /// <summary>Below the assets folder, with "/" between the parts.</summary>
    public string File { get; } = file;

    /// <summary>The file's name up to its first dot: what the game asks for.</summary>
    public string Name { get; } = Path.GetFileName(file).Split('.')[0];

    public byte[] Bytes => all.Read(File);

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>The file as XML that knows its lines.</summary>
    public XElement Xml
    {
        get
        {
            try
            {
                using var reader = XmlReader.Create(new MemoryStream(Bytes), new() { DtdProcessing = DtdProcessing.Prohibit });
                return XDocument.Load(reader, LoadOptions.SetLineInfo | LoadOptions.PreserveWhitespace).Root!;
            }
            catch (XmlException e) { throw new SourceException(File, e.LineNumber, e.Message); }
        }
    }

    /// <summary>Another file that this one needs; the package is built anew when it changes.</summary>
    public Source Other(string file) => all.Get(file);

    public bool HasOther(string file) => all.Exists(file);

    /// <summary>All files of a folder that this one needs something from.</summary>
    public IEnumerable<Source> Under(string place) => all.Under(place);

    public SourceException Wrong(string message, XObject? place = null) =>
        new(File, place is IXmlLineInfo info ? info.LineNumber : 0, message);
}
