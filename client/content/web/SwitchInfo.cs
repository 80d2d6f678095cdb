/// <summary>Which folder serves a version of the program on a channel.</summary>
public sealed class SwitchInfo : IComparer<SwitchItem>
{
    public List<SwitchItem> SwitchList { get; set; } = [];

    /// <summary>Adds a channel to the entry of a version code; only a new entry takes the folder.</summary>
    public void Add(int code, int pt, string dir = "")
    {
        var item = SwitchList.Find(i => i.Code == code);
        if (item is null) SwitchList.Add(item = new() { Code = code, Dir = dir });
        if (!item.Channel.Contains(pt)) item.Channel.Add(pt);
    }

    public void Sort() => SwitchList.Sort(this);

    public int Compare(SwitchItem? x, SwitchItem? y) => x!.Code.CompareTo(y!.Code);

    /// <summary>The folder of the first entry that is not older than the code and serves the channel; empty without one.</summary>
    public string GetDirName(int code, int pt) => SwitchList.Find(item => item.Code >= code && item.Channel.Contains(pt))?.Dir ?? "";
}

/// <summary>One switch of the server, with the channels that it holds for.</summary>
public sealed class SwitchItem
{
    public List<int> Channel { get; set; } = [];
    public int Code { get; set; }
    public string Dir { get; set; } = "";
}
