/// <summary>Another player's numbers at the left, and he himself in his gear at the right.</summary>
public sealed class CharacterOtherAttribute : Component
{
    [Child("CharacterOtherAttribute_Equip")] readonly CharacterOtherAttributeEquip equip = null!;
    [Child("CharacterOtherAttribute_Base")] readonly CharacterOtherAttributeBase facts = null!;

    public void SetContent(GCViewOtherPlayerResult result)
    {
        // These stand in when the message lacks sex or profession, so that a profession row can
        // still be looked up.
        const int usualSex = (int)EnumSex.Female, usualProfession = (int)EnumProfession.ChangDao;
        var attributes = new AttributeData();
        // Must come before Read is used, which looks into these attributes. Both halves then share
        // the one set and the same profession row.
        attributes.SetAttributeValue(result.CharacterObjs.charAttrList, result.CharacterObjs.pbAttrList);
        var profession = CharacterHelp.Instance.GetProfessionProType(
            Read(EnumAttributeType.Sex, usualSex), Read(EnumAttributeType.Profession, usualProfession));
        equip.SetContent(result, attributes, profession);
        facts.SetContent(result, attributes, profession);

        // Asks for presence first, so a value of 0 that was really sent isn't mistaken for a
        // missing one.
        int Read(EnumAttributeType id, int otherwise) => attributes.HasIntValue((int)id) ? attributes.GetIntValue((int)id) : otherwise;
    }
}
