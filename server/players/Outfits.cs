namespace Server;

/// <summary>Dresses a character in the best weapon and coat that its profession has at the level it begins with.</summary>
sealed class Outfits : Feature
{
    const int weapon = 1, coat = 3;

    protected internal override void Dress(ChangeEquipInfo looks, Player player) =>
        (looks.WeaponId, looks.Clothes) = (player.Role.Weapon, player.Role.Clothes);

    [On]
    void Give(Player player, Created deed) => Give(player.Role);

    [On]
    void Give(Player player, Seasoned deed) => Give(player.Role);

    void Give(Role role) => (role.Weapon, role.Clothes) = (Best(role, weapon), Best(role, coat));

    int Best(Role role, int part) => Tables.All<PieceRow>()
        .Where(piece => piece.Part == part && piece.Profession == role.Profession && piece.Level <= role.Level)
        .MaxBy(piece => piece.Level)?.Id ?? 0;
}
