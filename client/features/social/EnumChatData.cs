/// <summary>The kinds of pieces that chat texts and tips consist of.</summary>
public enum EnumChatData
{
    None, String, Icon, Animation, Item, ChannelIcon, Audio, Pet, Team, Name, VIPIcon, GangCreate, Translate, NPCorMonsterName, UI,
}
