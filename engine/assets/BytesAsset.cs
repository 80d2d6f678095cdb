/*
 * Keeps a file's bytes; text is decoded from them once, when first asked for.
 */
using System.Text;

namespace Engine;

/// <summary>A file as it was.</summary>
public class BytesAsset(byte[] bytes) : EngineObject
{
    public byte[] Bytes { get; } = bytes;

    protected override void End() { }
}

/// <summary>A text file.</summary>
public sealed class TextAsset(byte[] bytes) : BytesAsset(bytes)
{
    string? text;

    /// <summary>
    /// Without the skip a byte order mark would stay in the string as its first character.
    /// </summary>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes.AsSpan(Bytes is [0xEF, 0xBB, 0xBF, ..] ? 3 : 0));
}
