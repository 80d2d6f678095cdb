/*
 * Writes another player's level, profession, war group and identity, and hands his attributes to
 * the groups below. SetContent is its one entry: CharacterOtherAttribute calls it with the
 * attributes already unpacked, and the message itself is needed only for the war group and the
 * identity.
 */
using Engine.UI;

/// <summary>Who another player is, and all his numbers.</summary>
[Control("CharacterOtherAttribute_Base")]
public sealed class CharacterOtherAttributeBase : Component
{
    [Child("Level/Level_Label")] readonly Label level = null!;
    [Child("Profession/Profession_Label")] readonly Label profession = null!;
    [Child("Profession/texProfession")] readonly Picture professionIcon = null!;
    [Child("Kill/labKill")] readonly Label warGroup = null!;
    [Child("Identity/labIdentity")] readonly Label identity = null!;
    [Child("Identity/texIdentity")] readonly Picture identityIcon = null!;
    [Child("Information")] readonly AttributeGroups groups = null!;

    public void SetContent(GCViewOtherPlayerResult result, AttributeData attributes, ProfessionChoicePrototype? row)
    {
        long peak = attributes.GetValue((int)EnumAttributeType.PeakLevel);
        // A peak level is added in brackets only above 0: level 60 with peak 3 reads like "60
        // (Peak 3)".
        level.Text = attributes.GetStringValue((int)EnumAttributeType.Level) + (peak > 0 ? $" ({PeakLevelPrototype.Caption(peak)})" : "");
        // A missing name and an empty one both give the text for none.
        warGroup.Text = result.CharacterObjs.WarGroupName is { Length: > 0 } name ? name : CharacterFacts.None;
        CharacterFacts.ShowProfession(profession, professionIcon, row);
        CharacterFacts.ShowIdentity(identity, identityIcon, result.Identity);
        groups.ShowPlayer(attributes);
    }
}
