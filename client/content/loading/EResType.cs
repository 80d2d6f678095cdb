/// <summary>Kinds of resources; the queue loads higher ones first.</summary>
public enum EResType
{
    AssetType_Default,
    AssetType_Player,
    AssetType_Character,
    AssetType_Scene,
    AssetType_Audio,
    AssetType_Particle,
    AssetType_UI,
    AssetType_Icon,
    AssetType_Texture,
    AssetType_TextAsset,
    AssetType_Atlas,
    AssetType_Block,
}
