using System.Numerics;

namespace Engine.Sequencer;

/// <summary>A track whose items happen to several actors alike.</summary>
public class MultiActorTrackGroup : Component
{
    public List<Node> Actors { get; set; } = [];

    /// <summary>Heights in a cut-scene count from the land, so that it outlives changes to its map.</summary>
    public static Vector3 AboveLand(Vector3 place) => place with { Y = place.Y + (Stage.Land?.HeightAt(place.X, place.Z) ?? 0) };

    protected override void OnLateStep()
    {
        foreach (var actor in Actors) actor.Position = AboveLand(actor.Position with { Y = 0 });
    }
}

/// <summary>The track of one actor.</summary>
public sealed class ActorTrackGroup : MultiActorTrackGroup
{
    public Node? Actor
    {
        get => Actors.FirstOrDefault();
        set => Actors = value is null ? [] : [value];
    }
}
