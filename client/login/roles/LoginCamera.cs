/// <summary>Brings the login scene's camera to the character that stands there, and back to where it drifts by itself.</summary>
public sealed class LoginCamera : Component
{
    const float seconds = .9f, distance = 3.35f, height = 1.15f, aim = .93f;

    Vector3 nearPlace;
    Quaternion nearLook;
    float way, wanted;

    /// <summary>Looks at the character, or at the whole place. In a scene without a character's place nothing happens.</summary>
    public static void Look(bool closely)
    {
        if (Node.FindInScenes("SceneCamera") is not { } camera || Node.FindInScenes("CharactorPoint") is not { } marker) return;
        var mover = camera.Need<LoginCamera>();
        mover.wanted = closely ? 1 : 0;
        mover.nearPlace = marker.Position + marker.Forward * distance + Vector3.UnitY * height;
        mover.nearLook = Rotations.Look(marker.Position + Vector3.UnitY * aim - mover.nearPlace);
    }

    /// <summary>The drift has just set the camera to its place; this takes it from there.</summary>
    protected override void OnLateStep()
    {
        if (way != wanted) way = Math.Clamp(way + Math.Sign(wanted - way) * Clock.Delta / seconds, 0, 1);
        Node.Get<Camera>()?.SoftBackground = way;
        if (way == 0) return;
        float part = way * way * (3 - 2 * way);
        Node.Place(Vector3.Lerp(Node.Position, nearPlace, part), Quaternion.Slerp(Node.Rotation, nearLook, part), Vector3.One);
    }
}
