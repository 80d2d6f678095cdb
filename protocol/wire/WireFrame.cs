namespace com.quarn.common.message;

/// <summary>
/// What client and server agree on about a frame: a header of five big-endian numbers, then the body.
/// These are the places of the numbers in the header.
/// </summary>
public static class WireFrame
{
    /// <summary>32 bits: the bytes of the body as sent.</summary>
    public const int Length = 0;
    /// <summary>32 bits: the message number.</summary>
    public const int Number = 4;
    /// <summary>64 bits: milliseconds since 1970, UTC, by the sender's clock.</summary>
    public const int Stamp = 8;
    /// <summary>32 bits: from a client the <see cref="CheckCode"/>, from a server the result, 0 for success.</summary>
    public const int Code = 16;
    /// <summary>32 bits: how many frames the client sent before this one.</summary>
    public const int Count = 20;

    public const int HeaderLength = 24;

    /// <summary>No frame is longer, header included.</summary>
    public const int MaxLength = 5 * 1024 * 1024;

    /// <summary>
    /// The number of the server's first words, whose body is JSON: {"serverTime": milliseconds since 1970, "timezone": "8"}.
    /// </summary>
    public const int ConnectionReply = 2;
}
