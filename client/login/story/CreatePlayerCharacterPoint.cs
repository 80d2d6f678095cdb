/// <summary>Where a new character stands in the first battle: a marker of its map for each weapon and sex.</summary>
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
        if (Node.FindInScenes(name) is not { } marker) return;
        if (name == "SwordMale") user.ForceMoveTo(marker.Position);
        else user.SetPosition(marker.Position);
        user.SetForward(marker.Forward);
    }
}
