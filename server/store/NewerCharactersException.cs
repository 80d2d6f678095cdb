namespace Server;

/// <summary>A newer version of the game has saved its characters there in a way that this one can't read.</summary>
public sealed class NewerCharactersException(string folder, long format)
    : UnwritableFolderException(folder, new NotSupportedException($"The characters there are kept in the newer format {format}."));
