// The game is one program with one main thread and process-wide services, so its tests run one after another.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
