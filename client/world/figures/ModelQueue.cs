/// <summary>Lets only a few models be put together in each frame, so that a crowd that arrives at once doesn't stop the picture.</summary>
public sealed class ModelQueue
{
    const int mostInAFrame = 8;

    readonly Queue<Action> waiting = [];
    int left = mostInAFrame;

    /// <summary>Calls when the assets have been read and its turn has come: at once when the pools have them and nobody waits.</summary>
    /// <param name="owner">Nothing is called once it is gone.</param>
    public void Add(AssetBundleBatch[] assets, Component owner, Action assemble)
    {
        int unread = 1;
        foreach (var asset in assets)
        {
            if (PoolManager.Instance.IsInPool(asset.AssetName)) continue;
            unread++;
            AssetBundleManager.Instance.LoadAssetAsync(asset.AssetBundleName, asset.AssetName, _ => Read(), owner: owner);
        }
        Read();

        void Read()
        {
            if (--unread > 0) return;
            if (left > 0 && waiting.Count == 0) Run();
            else waiting.Enqueue(Run);
        }

        void Run()
        {
            if (owner == null) return;
            left--;
            assemble();
        }
    }

    /// <summary>Once a frame.</summary>
    public void Step()
    {
        left = mostInAFrame;
        while (left > 0 && waiting.TryDequeue(out var next)) Callbacks.Run(next);
    }
}
