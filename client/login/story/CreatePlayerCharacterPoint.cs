/// <summary>Where a new character stands in the first battle: a marker beside it for each weapon and sex, "SwordFemale" to "LongSwordMale".</summary>
public sealed class CreatePlayerCharacterPoint : Component
{
    public void Place(UserEntity user)
    {
        string weapon = (EnumProfession)user.profession switch
        {
            EnumProfession.JianDun => "Sword",
            EnumProfession.ChangGong => "Bow",
            _ => "LongSword",
        };
        if (Node.Parent?.Find(weapon + (user.sex == (int)EnumSex.Female ? "Female" : "Male")) is not { } marker) return;
        user.ForceMoveTo(marker.Position);
        user.SetForward(marker.Forward);
    }
}
