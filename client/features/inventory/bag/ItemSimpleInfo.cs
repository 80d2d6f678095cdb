/// <summary>The mark on a bag slot whose stack is new.</summary>
public sealed class ItemSimpleInfo(int gid, int openNum)
{
    public int Gid { get; } = gid;

    /// <summary>How often the bag's page has been opened since.</summary>
    public int OpenNum { get; set; } = openNum;
}
