/// <summary>A wish for an effect.</summary>
/// <param name="deleteTime">Milliseconds after its start; 0 leaves its end to the effect.</param>
/// <param name="face">Angles in degrees.</param>
/// <param name="startTime">By the game's clock.</param>
public readonly record struct WaitingAttachedSet(
    long attachID, int effectId, long entityId, Node? parent, int deleteTime, Vector3 position, Vector3 face, double startTime);
