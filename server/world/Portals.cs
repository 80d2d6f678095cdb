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

    /// <summary>
    /// He reports that he has come here. Only the way between two reports is known: a late one may say that he has stopped.
    /// </summary>
    internal void Follow(Player player, Vector2 from)
    {
        var (footing, link) = (player.Note<Footing>(), Across(player, from));
        bool stepsIn = !footing.InPortal;
        footing.InPortal = link is not null;
        if (link is not null && stepsIn) Pass(player, link);
    }

    [On]
    void Arrive(Player player, Entered deed) => player.Note<Footing>().InPortal = Across(player, player.Position) is not null;

    LinkRow? Across(Player player, Vector2 from)
    {
        var way = player.Course.From - from;
        return Tables.All<LinkRow>().FirstOrDefault(link =>
            !link.IsPassage && link.InSceneId == player.Place!.Scene.Id && Vector2.Distance(Nearest(link.InPos), link.InPos) <= reach);

        Vector2 Nearest(Vector2 portal) =>
            way == default ? from : from + way * Math.Clamp(Vector2.Dot(portal - from, way) / way.LengthSquared(), 0, 1);
    }
}
