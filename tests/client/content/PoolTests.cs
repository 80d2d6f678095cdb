/*
 * Drives PoolManager inside a running TestGame, with a fresh game and registered pool for each
 * test. Copy makes a node and hands it to a pool, Spawn and Despawn move copies out and in, and
 * Parked counts what waits under the pool's scene node. Singletons are destroyed before the game
 * is disposed.
 */
using System.Numerics;
using Engine;

namespace Tests.ClientRoom.Content;

public sealed class PoolTests : IDisposable
{
    readonly TestGame game = TestGame.Start();

    public PoolTests() => SingletonManager.RegisteSingleton(PoolManager.Instance);

    public void Dispose()
    {
        SingletonManager.Destroy();
        game.Dispose();
    }

    static PoolManager Pools => PoolManager.Instance;

    static Node Copy(string path, int warmUp = 0)
    {
        var copy = new Node("arrow");
        Pools.Cache(copy, path, warmUp);
        return copy;
    }

    static Node? Spawn(string path) => Pools.Spawn(path, Vector3.One, Quaternion.Identity, 0);

    /// <summary>
    /// Copies that are already ending still hang under the node, so they are left out; a pool
    /// without a node counts as 0.
    /// </summary>
    static int Parked(string path) => Node.FindInScenes($"ObjectPoolManager/{path}")?.Children.Count(c => !c.Ending) ?? 0;

    [Fact]
    public void Copies_come_back_the_last_parked_first()
    {
        Node first = Copy("arrow"), second = Copy("arrow");
        Pools.Despawn(first, false);
        Pools.Despawn(second, false);
        // Parking the same copy twice must not store it twice, or two later spawns would share it.
        Pools.Despawn(second, false);
        Assert.Equal((2, false), (Parked("arrow"), second.ActiveInTree));
        Assert.Same(second, Spawn("arrow"));
        Assert.Equal((true, Vector3.One), (second.ActiveInTree, second.Position));
        Assert.Same(first, Spawn("arrow"));
        Assert.False(Pools.IsInPool("arrow"));
        Assert.Null(Spawn("arrow"));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 4)]
    [InlineData(30, 19)]
    public void A_pool_warms_up_to_the_wished_number(int wished, int parked)
    {
        // The cached copy counts towards the wish and the pool holds 20, so 5 leaves 4 parked and
        // 30 leaves 19.
        Copy("arrow", wished);
        Assert.Equal(parked, Parked("arrow"));
    }

    [Fact]
    public void A_full_pool_takes_no_more_and_old_copies_end()
    {
        Copy("arrow", 20);
        var extra = Copy("arrow");
        var last = Copy("arrow");
        Pools.Despawn(extra, false);
        Pools.Despawn(last, false);
        game.Frames();
        Assert.Equal((20, true), (Parked("arrow"), last.Destroyed));
        // Thirty seconds leave the copies parked; six more end them.
        game.Frames(60, .5f);
        Assert.Equal(20, Parked("arrow"));
        game.Frames(12, .5f);
        Assert.False(Pools.IsInPool("arrow"));
    }
}
