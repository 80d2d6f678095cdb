/// <summary>Brings the login scene's camera to the character that stands there, and back again.</summary>
public sealed class LoginCamera : Component
{
    const float seconds = .9f, distance = 3.5f, height = 1.25f, aim = .86f;

    Vector3 farPlace, nearPlace;
    Quaternion farLook, nearLook;
    float way, wanted;

    /// <summary>Looks at the character, or at the whole place. In a scene without a character's place nothing happens.</summary>
    public static void Look(bool closely)
    {
        if (Node.FindInScenes("SceneCamera") is not { } camera || Node.FindInScenes("CharactorPoint") is not { } marker) return;
        if (camera.Get<LoginCamera>() is not { } mover)
        {
            if (!closely) return;
            mover = camera.Add<LoginCamera>();
            mover.Remember(marker);
        }
        mover.wanted = closely ? 1 : 0;
    }

    void Remember(Node marker)
    {
        (farPlace, farLook) = (Node.Position, Node.Rotation);
        nearPlace = marker.Position + marker.Forward * distance + Vector3.UnitY * height;
        nearLook = Rotations.Look(marker.Position + Vector3.UnitY * aim - nearPlace);
    }

    protected override void OnStep()
    {
        if (way == wanted) return;
        way = Math.Clamp(way + Math.Sign(wanted - way) * Clock.Delta / seconds, 0, 1);
        float part = way * way * (3 - 2 * way);
        Node.Place(Vector3.Lerp(farPlace, nearPlace, part), Quaternion.Slerp(farLook, nearLook, part), Vector3.One);
    }
}
