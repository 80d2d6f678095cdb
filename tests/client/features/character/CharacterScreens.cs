using Tests.Screens;

namespace Tests.ClientRoom.Features.Character;

/// <summary>The character's window, and those of titles and identities.</summary>
public sealed class CharacterScreens : Samples
{
    public override IEnumerable<Sample> All => [new(EnumUIType.CharacterUI)];
}
