/// <summary>A place in the world and the NPC who stands there: "1001|10.5,0,20|8001".</summary>
public sealed class ScenePosNpc : ScenePos
{
    public int NpcSid { get; private set; }

    public override void Parse(string? text)
    {
        if (ParsePlace(text, 3) is [_, _, var npc]) NpcSid = XmlUtil.ParseString<int>(npc);
    }
}
