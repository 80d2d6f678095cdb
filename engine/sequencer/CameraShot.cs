using System.Numerics;

namespace Engine.Sequencer;

/// <summary>Cuts the camera that it stands in to a place, and glides to another while it lasts.</summary>
public sealed class CameraShot : TimelineItem
{
    Node? eye;

    [Setting] public Vector3 From { get; set; }
    [Setting] public Vector3 To { get; set; }
    [Setting] public Vector3 LooksFrom { get; set; }
    [Setting] public Vector3 LooksTo { get; set; }

    public override void Trigger() => eye = Node.GetAbove<Camera>()?.Node;

    protected override void Advance(float part)
    {
        if (eye is null) return;
        float eased = part * part * (3 - 2 * part);
        eye.Position = Between(From, To, eased);
        eye.Forward = Between(LooksFrom, LooksTo, eased) - eye.Position;
    }

    static Vector3 Between(Vector3 from, Vector3 to, float part) =>
        Vector3.Lerp(MultiActorTrackGroup.AboveLand(from), MultiActorTrackGroup.AboveLand(to), part);
}
