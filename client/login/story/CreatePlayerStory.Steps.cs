/*
 * Moves the opening story from one piece to the next. When a piece's time is up and its successor
 * is loaded, OnStep calls ChangePicture, which picks the way out by changeType. Animate plays a
 * named state on the layers, and a clip that has a step to call comes back through Do. HandOver
 * sets the next piece going and Retire removes this one; some ways do both at once, others let the
 * two pieces overlap.
 */
using Engine.UI;

/// <summary>
/// How each piece gives way to the next, which waits behind it. A step begins an animation, whose clip calls the next step.
/// </summary>
public sealed partial class CreatePlayerStory
{
    static readonly int finished = Layers.Of("3DUI");

    Node? story1Effect, story3Effect;

    public void StoryBegin() => Animate("StorySandBegin");

    public void Do(StoryStep step)
    {
        switch (step)
        {
            case StoryStep.StoryBeginEnd:
                ChangeToPicture();
                story1Effect = AddEffect("TX_story_01_glow");
                break;
            // With isLoadOnStart, OnStart has already fetched what follows; fetching again would
            // load it twice.
            case StoryStep.ChangeToPictureEnd when !isLoadOnStart:
                LoadNextStoryOrScene();
                break;
            // Hands over without retiring: this piece stays in view until its clip calls
            // Story02End.
            case StoryStep.Story02ScaledEnd:
                HandOver()?.Story03Start();
                break;
            case StoryStep.PlayStory3Effect:
                story3Effect = AddEffect("TX_story_04_Bow_niaobao");
                break;
            case StoryStep.Story06EndEnd:
                HandOver()?.Story07Start();
                Retire();
                break;
            case StoryStep.Story03EndEnd or StoryStep.Story07EndEnd:
                HandOver();
                Retire();
                break;
            case StoryStep.Story02End or StoryStep.Story05EndEnd:
                Retire();
                break;
            case StoryStep.ChangeToSandEnd:
                Node.Destroy();
                break;
            case StoryStep.FadeEnd:
                Process.SetCurrentStory(nextStory);
                Node.Destroy();
                break;
            case StoryStep.DissolveEnd:
                DissolveEnd();
                break;
        }
    }

    void ChangePicture()
    {
        // OnStep calls this only once nextStory is there. The flag keeps it from calling again in
        // the next frame, since showTime stays below zero while the way out is still playing.
        isChangePicture = nextStory!.Node.Active = true;
        switch (changeType)
        {
            case FirstStoryChangeType.Sand: ChangeToSand(); break;
            case FirstStoryChangeType.Story02: Story02Scaled(); break;
            case FirstStoryChangeType.Story03: Story03End(); break;
            case FirstStoryChangeType.Cut: Story04End(); break;
            case FirstStoryChangeType.Story05: Story05End(); break;
            case FirstStoryChangeType.Story06: Story06End(); break;
            case FirstStoryChangeType.Story07: Story07End(); break;
        }
    }

    void ChangeToPicture() => Animate("ChangeToPicture");

    void ChangeToSand()
    {
        story1Effect?.Destroy();
        Animate("ChangeToSand");
        // The next picture appears while this one still runs to sand, so the node is destroyed
        // only at ChangeToSandEnd.
        HandOver()?.ChangeToPicture();
        Node.SetLayer(finished);
    }

    void Story02Scaled() => Animate("Story_02_Scale");

    void Story03Start() => Animate("Story_03_Scale");

    void Story03End() => Animate("Story_03_End2");

    void Story04End()
    {
        story3Effect?.Destroy();
        HandOver()?.Story05BossJump();
        Retire();
    }

    void Story05BossJump() => Animate("Story_05_BossJump");

    void Story05End()
    {
        Animate("Story_05_End");
        HandOver()?.Story06Start();
    }

    void Story06Start() => Animate("Story_06_Start");

    void Story06End() => Animate("Story_06_End");

    void Story07Start() => Animate("Story_07_Start");

    void Story07End() => Animate("Story_07_End");

    /// <summary>
    /// Stops this piece's countdown and starts the next one's. Returns the next piece so that the
    /// caller can begin its animation, or null if none was loaded; then the process has no current
    /// piece either.
    /// </summary>
    CreatePlayerStory? HandOver()
    {
        isPlay = false;
        nextStory?.Play();
        Process.SetCurrentStory(nextStory);
        return nextStory;
    }

    void Retire()
    {
        Node.SetLayer(finished);
        Node.Destroy();
    }

    /// <summary>
    /// The name must equal the clips' State exactly. Layers without such a clip do nothing, and if
    /// no clip calls a step, the story gets none from this animation.
    /// </summary>
    void Animate(string state)
    {
        foreach (var layer in Node.GetAllBelow<StoryLayer>()) layer.Play(state);
    }

    /// <summary>
    /// Pieces start at depth -100, -200 and so on, so an effect counted up from 0 lies over them.
    /// As a child of this piece it goes when the piece does.
    /// </summary>
    Node AddEffect(string name) => StoryGroup.Stack(name, Node, depth: 0);
}
