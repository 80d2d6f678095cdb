/// <summary>Servers that are listed together, in the order of their ids.</summary>
public sealed class GroupData
{
    public GroupData(IReadOnlyDictionary<string, object?> group)
    {
        (Id, Name) = (group.Int("groupID"), group.Text("groupName"));
        List = [.. group.Maps("serverList").Select(server => new ServerData(server)).OrderBy(server => server.ServerId)];
    }

    public int Id { get; }
    public string Name { get; }
    public List<ServerData> List { get; }
}
