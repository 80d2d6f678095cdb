using System.Security.Cryptography;

namespace Server;

/// <summary>The session keys that the gate hands out and the world recognises.</summary>
public sealed partial class GameServer
{
    internal const int KeyLength = 32;

    const int mostKeys = 64;

    /// <summary>The latest first; replaced as a whole, so any thread may read it.</summary>
    internal volatile string[] Keys = [];

    /// <summary>Makes a key for a client that will come back with enciphered bodies.</summary>
    public string NewKey()
    {
        string key = RandomNumberGenerator.GetHexString(KeyLength, lowercase: true);
        Keys = [key, .. Keys.Take(mostKeys - 1)];
        return key;
    }
}
