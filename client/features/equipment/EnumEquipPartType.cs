/// <summary>Where a piece is worn.</summary>
public enum EnumEquipPartType
{
    None, Part_Weapon, Part_Hat, Part_Coat, Part_Trouser, Part_Shoe, Part_Pad, Part_Glove, Part_Necklace, Part_Earrings,
    Part_Avatar,
}
