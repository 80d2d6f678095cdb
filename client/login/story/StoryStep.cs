/// <summary>What a clip of the opening story can set off at its end. <see cref="CreatePlayerStory"/> says what each does.</summary>
public enum StoryStep
{
    None, StoryBeginEnd, ChangeToPictureEnd, ChangeToSandEnd, Story02ScaledEnd, Story02End, Story03EndEnd, PlayStory3Effect,
    Story05EndEnd, Story06EndEnd, Story07EndEnd, FadeEnd, DissolveEnd,
}
