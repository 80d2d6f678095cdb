using System.Globalization;
using System.Security.Cryptography;

namespace com.quarn.common.message;

/// <summary>The four digits by which a server sees that a body, before it was enciphered, is what the client wrote.</summary>
public static class CheckCode
{
    // Where the pairs of hex digits stand that count, in this order; each gives the last decimal digit of its value.
    static ReadOnlySpan<byte> Places => [21, 6, 28, 13];

    public static int Of(ReadOnlySpan<byte> body)
    {
        Span<byte> digest = stackalloc byte[MD5.HashSizeInBytes];
        Span<char> text = stackalloc char[2 * MD5.HashSizeInBytes];
        MD5.HashData(body, digest);
        Convert.TryToHexStringLower(digest, text, out _);
        return int.Parse(From(text), CultureInfo.InvariantCulture);
    }

    /// <summary>From a digest that is already written out as 32 hex digits; leading zeros stay.</summary>
    public static string From(ReadOnlySpan<char> digest) => From(digest, Places);

    /// <summary>As the other form, with other places.</summary>
    public static string From(ReadOnlySpan<char> digest, ReadOnlySpan<byte> places)
    {
        Span<char> code = stackalloc char[places.Length];
        for (int i = 0; i < code.Length; i++)
            code[i] = (char)('0' + byte.Parse(digest.Slice(places[i], 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture) % 10);
        return new string(code);
    }
}
