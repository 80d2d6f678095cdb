/*
 * Checks that ComponentPool hands out components, takes them back and gives them out again. A
 * returned component becomes available only after a frame, so the tests run frames between giving
 * back and taking.
 */
using Engine;

namespace Tests.ClientRoom;

public class PoolTests
{
    sealed class Effect : Component;
    sealed class Extra : Component;

    [Fact]
    public void What_comes_back_is_stripped_parked_and_taken_again_a_frame_later()
    {
        using var game = TestGame.Start();
        var pool = ComponentPool.Instance;
        var effect = pool.GetPooledComponent<Effect>();
        Assert.Equal(("Effect", false, null), (effect.Node.Name, effect.Node.Active, effect.Node.Parent));
        effect.Node.Add<Extra>();
        effect.Node.Active = true;
        pool.AddToCache(effect);
        // Returned twice on purpose: if it were stored twice, the last request below would get the
        // instance that the request before it already took.
        pool.AddToCache(effect);
        // No frame has passed since the return, so a new instance has to come.
        var other = pool.GetPooledComponent<Effect>();
        Assert.NotSame(effect, other);
        game.Frames();
        Assert.Same(effect, pool.GetPooledComponent<Effect>());
        Assert.Null(effect.Node.Get<Extra>());
        Assert.Equal("Pool_Root/Effect_Pool/Effect", effect.Node.Path);
        Assert.NotSame(effect, pool.GetPooledComponent<Effect>());
    }

    [Fact]
    public void Destroyed_instances_are_never_given_out()
    {
        using var game = TestGame.Start();
        var pool = ComponentPool.Instance;
        var effect = pool.GetPooledComponent<Effect>();
        pool.AddToCache(effect);
        game.Frames();
        // Destroyed while it lies ready in the pool, so the next request must pass over it.
        effect.Node.DestroyNow();
        Assert.True(pool.GetPooledComponent<Effect>() != null);
        pool.ClearPool(typeof(Effect));
        game.Frames();
        Assert.True(pool.GetPooledComponent<Effect>() != null);
    }
}
