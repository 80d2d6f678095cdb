/// <summary>Marks the button that closes a <see cref="WindowUI"/>; of several, the first in its file does.</summary>
public sealed class CloseButton : Component;
