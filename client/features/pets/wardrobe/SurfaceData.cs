/// <summary>What the player has picked of one kind of look, while the wardrobe is open.</summary>
public sealed class SurfaceData(AppearanceModule module)
{
    int _defaultId = -1;

    public AppearanceModule Module => module;

    public AppearancePrototype? Selected { get; private set; }

    public int GetSelectId() => Selected?.PrototypeId ?? -1;

    /// <summary>The first that was offered; -1 while there is none.</summary>
    public int GetDefaultId() => _defaultId != -1 ? _defaultId : _defaultId = module.GetDatas().FirstOrDefault()?.PrototypeId ?? -1;

    /// <summary>When it runs out; below 1 when it doesn't, or isn't his.</summary>
    public long GetSelectLeftTime() => module.GetData(GetSelectId())?.TimeLimit ?? -1;

    /// <summary>Picks a row and tries it on. One that isn't there changes nothing.</summary>
    public void SetSelectContent(int key)
    {
        if (module.Row(key) is not { } row) return;
        Selected = row;
        SurfaceManager.Instance.Preview(row);
    }
}
