namespace Server;

/// <summary>Lets monsters leave the items of the activities that run.</summary>
sealed class Keepsakes : Feature
{
    /// <param name="Id">The item.</param>
    /// <param name="Every">One in so many kills leaves it.</param>
    /// <param name="Level">The player's, from which on he finds it.</param>
    [Table("Keepsake")]
    sealed record KeepsakeRow(int Id, int Activity, int Every, int Level);

    sealed class KeepsakeHunt
    {
        public int Kills;
    }

    [On]
    void Leave(Player player, Killed deed)
    {
        if (player.IsResident || deed.Victim is not Npc monster || monster.Place != player.Place) return;
        int kills = ++player.Kept<KeepsakeHunt>().Kills;
        foreach (var row in Tables.All<KeepsakeRow>().Where(row => kills % row.Every == 0 && player.Level >= row.Level))
            if (Get<Operations>().Find(player.Realm, row.Activity) is not null)
                Get<Drops>().Strew(player, Goods.Item(row.Id), monster.Position);
    }
}
