/// <summary>What a character says.</summary>
public partial class CharacterEntity
{
    /// <summary>A speech bubble that came before the model.</summary>
    public (string msg, float time)? tbChatBubble { get; set; }
}
