namespace Server;

/// <summary>A way from one scene into another.</summary>
/// <param name="OutPos">Of a passage within one scene, which takes only those who ask.</param>
[Table("SceneLink")]
public sealed record LinkRow(int InSceneId, Vector2 InPos, int ToSceneId, Vector2 OutPos)
{
    public bool IsPassage => InSceneId == ToSceneId;
}

/// <summary>He is about to be put through a passage; a listener may refuse.</summary>
public sealed record Crossing : Deed;

/// <summary>Takes whoever steps into a portal to the scene behind it.</summary>
sealed class Portals : Feature
{
    const float reach = 1.5f, clearOfPortal = 5;

    /// <summary>Only a client that hangs reports so late, and its player may have stopped short of the portal.</summary>
    const float lateSeconds = .75f;

    sealed class Footing
    {
        /// <summary>He has to step out of a portal before it takes him, or refuses him, again.</summary>
        public bool InPortal;
    }

    /// <summary>He arrives a few steps from the portal that leads back, with his back to it.</summary>
    public void Pass(Player player, LinkRow link)
    {
        if (link.IsPassage)
        {
            player.Did(new Crossing());
            player.JumpTo(link.OutPos);
            return;
        }
        var scene = Tables.Get<SceneRow>(link.ToSceneId);
        var back = Tables.All<LinkRow>().FirstOrDefault(row => row.InSceneId == scene.Id && row.ToSceneId == link.InSceneId);
        if (player.Level < scene.OpenLv) player.Tip(Texts.ChangeScene_NotLevel, scene.OpenLv);
        else if (back is null) player.Enter(scene.Id);
        else
        {
            var inwards = (scene.Start - back.InPos).UnitOr(Vector2.UnitY);
            player.Enter(scene.Id, back.InPos + inwards * clearOfPortal, inwards);
        }
    }

    protected internal override void Tick(Place place)
    {
        foreach (var player in place.Audience.Where(player => player.IsAlive && !player.IsSilentFor(lateSeconds)))
        {
            var (footing, link) = (player.Note<Footing>(), Under(player));
            bool stepsIn = !footing.InPortal;
            footing.InPortal = link is not null;
            if (link is not null && stepsIn) Pass(player, link);
        }
    }

    [On]
    void Arrive(Player player, Entered deed) => player.Note<Footing>().InPortal = Under(player) is not null;

    LinkRow? Under(Player player) =>
        Tables.All<LinkRow>().FirstOrDefault(link =>
            !link.IsPassage && link.InSceneId == player.Place!.Scene.Id && player.DistanceTo(link.InPos) <= reach);
}
