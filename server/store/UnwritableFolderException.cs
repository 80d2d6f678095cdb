namespace Server;

/// <summary>The server can't keep anything in its folder: the disk is full, or writing is forbidden. What lay there is unharmed.</summary>
public class UnwritableFolderException(string folder, Exception cause)
    : Exception($"Nothing can be saved in {folder}: {cause.Message}", cause)
{
    public string Folder => folder;
}
