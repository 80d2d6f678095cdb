namespace Server;

/// <summary>Names the scene that a player comes into, and each of its areas that he walks into. Some offer him a journey.</summary>
sealed class Areas : Feature
{
    /// <summary>An area is left only so many metres beyond its edge, or walking along that would name it again and again.</summary>
    const float margin = 3;

    /// <param name="Window">The journey that it offers; 0 for none.</param>
    [Table("SceneMap")]
    sealed record AreaRow(
        int Id, bool IsArea, [Column("transitSceneId")] int Scene, [Column("planeCenter")] Vector2 Centre,
        [Column("planeRadius")] float Radius, int Window);

    sealed class Surroundings
    {
        public readonly HashSet<int> Areas = [];
    }

    protected internal override void Tick(Place place)
    {
        foreach (var player in place.Audience)
        {
            foreach (var area in NewlyEntered(player))
            {
                player.Send(new GCEnterSceneAreaMsg { SceneId = area.Id });
                if (area.Window != 0) player.Send(new GCOpenDialog { Operate = area.Window });
            }
        }
    }

    /// <summary>The areas in which he arrives stay silent: the scene's name is enough.</summary>
    [On]
    void Arrive(Player player, Entered deed)
    {
        if (player.IsResident) return;
        player.Note<Surroundings>().Areas.Clear();
        NewlyEntered(player);
        player.Send(new GCEnterSceneAreaMsg { SceneId = deed.Place.Scene.Id });
    }

    List<AreaRow> NewlyEntered(Player player)
    {
        var inside = player.Note<Surroundings>().Areas;
        List<AreaRow> entered = [];
        foreach (var area in Tables.All<AreaRow>().Where(row => row.IsArea && row.Scene == player.Place!.Scene.Id))
        {
            float beyond = player.DistanceTo(area.Centre) - area.Radius;
            if (beyond > margin) inside.Remove(area.Id);
            else if (beyond <= 0 && inside.Add(area.Id)) entered.Add(area);
        }
        return entered;
    }
}
