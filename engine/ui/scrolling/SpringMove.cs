using System.Numerics;

namespace Engine.UI;

/// <summary>Moves its node towards a target, fast at first and slower as it nears; a panel's clip stays on the screen.</summary>
public sealed class SpringMove : Component
{
    const float Near = .1f;

    public Vector3 Target { get; set; }

    /// <summary>How fast it goes; 8 turns pages, 0 stops.</summary>
    public float Strength { get; set; }

    /// <summary>Called once when the target is reached; a new beginning forgets it.</summary>
    public Action? Finished { get; set; }

    public bool Moving { get; private set; }

    public static SpringMove Begin(Node node, Vector3 target, float strength)
    {
        var spring = node.Need<SpringMove>();
        spring.Target = target;
        spring.Strength = strength;
        spring.Finished = null;
        spring.Moving = strength > 0;
        return spring;
    }

    public void Stop() => (Moving, Strength) = (false, 0);

    protected override void OnStep()
    {
        if (!Moving) return;
        if (Strength <= 0)
        {
            Stop();
            return;
        }
        var left = Target - Node.LocalPosition;
        bool there = left.Length() < Near;
        ScrollView.Shift(Node, there ? left : left * (1 - MathF.Exp(-Strength * Clock.RealDelta)));
        if (!there) return;
        Moving = false;
        var finished = Finished;
        Finished = null;
        finished?.Invoke();
    }
}
