/// <summary>One line of a quest's talk.</summary>
public sealed partial class MissionTalkPrototype : BasePrototype
{
    /// <summary>0 when the player speaks.</summary>
    public int talkType { get; private set; }

    [Row<NPCPrototype>] public int npcId { get; private set; }

    /// <summary>The voice; for the player a man's, then a woman's.</summary>
    [Row<AudioPrototype>] public List<int> soundID { get; private set; } = [];

    public int womansoundID { get; private set; }

    [Text] public int TalkId { get; private set; }

    /// <summary>No column fills it.</summary>
    public string talktaiwan { get; } = "";

    public string talk => GetString(TalkId);

    public bool IsHeroTalk => talkType == 0;

    public override string ToString() => $"{PrototypeId} {(IsHeroTalk ? "player" : npcId)}: {talk}";
}
