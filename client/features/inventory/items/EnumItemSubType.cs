/// <summary>Named kinds within a kind of item; most are plain numbers.</summary>
public enum EnumItemSubType
{
    SurfaceTransformers = 1, SurfaceMount = 2, SurfaceExterior = 3, SurfaceWings = 4, FragmentTreasureMap = 8,
    IdentityTrain = 504, IdentityLevelUp = 514, TreasureMap_NOR = 701, TreasureMap_ADV = 702,
}
