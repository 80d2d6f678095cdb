using System.Numerics;

namespace Engine.Sequencer;

/// <summary>Actors appear if they were hidden, play a move, and go a way while it lasts.</summary>
public sealed class ActorMove : ActorEvent
{
    float gone;

    [Setting] public string Move { get; set; } = "";

    /// <summary>Metres; they face where they go.</summary>
    [Setting] public Vector3 Way { get; set; }

    /// <summary>The move that follows.</summary>
    [Setting] public string Then { get; set; } = "";

    public override void Trigger(Node actor)
    {
        actor.Active = true;
        if (Way != Vector3.Zero) actor.Forward = Way;
        Play(actor, Move);
    }

    public override void Finish()
    {
        foreach (var actor in Actors) Play(actor, Then);
    }

    protected override void Advance(float part)
    {
        foreach (var actor in Actors) actor.Position += Way * (part - gone);
        gone = part;
    }

    static void Play(Node actor, string move)
    {
        if (move != "") actor.GetBelow<Animator>()?.Play(move);
    }
}
