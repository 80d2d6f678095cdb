namespace Server;

/// <summary>The file with the characters couldn't be read.</summary>
/// <param name="File">Where it lies now.</param>
/// <param name="HasCopy">They are back as they were when the server last started or ended; otherwise all begins anew.</param>
public sealed record Damage(string File, bool HasCopy);
