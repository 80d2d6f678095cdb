/// <summary>Where a new character stands in the first battle: a marker beside it for each weapon and sex.</summary>
public sealed class CreatePlayerCharacterPoint : Component
{
    public void Place(UserEntity user)
    {
        string name = ((EnumProfession)user.profession, user.sex == (int)EnumSex.Female) switch
        {
            (EnumProfession.JianDun, true) => "SwordFemale",
            (EnumProfession.JianDun, false) => "SwordMale",
            (EnumProfession.ChangGong, true) => "BowFemale",
            (EnumProfession.ChangGong, false) => "BowMale",
            (EnumProfession.ChangDao, true) => "LongSwordFemale",
            _ => "LongSwordMale",
        };
        if (Node.Parent?.Find(name) is not { } marker) return;
        user.ForceMoveTo(marker.Position);
        user.SetForward(marker.Forward);
    }
}
