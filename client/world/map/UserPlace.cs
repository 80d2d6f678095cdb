using Engine.UI;

/// <summary>Keeps the player's place in the label on its node: whole metres, without the height.</summary>
public sealed class UserPlace : Component
{
    (int X, int Z)? shown;

    protected override void OnLateStep()
    {
        if (EntityManager.User is not { } user) return;
        var place = (X: (int)user.position.X, Z: (int)user.position.Z);
        if (place != shown) Node.Get<Label>()!.Text = $"{place.X}, {place.Z}";
        shown = place;
    }
}
