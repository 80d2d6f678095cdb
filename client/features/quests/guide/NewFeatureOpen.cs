using System.Collections;
using Engine.UI;

/// <summary>Shows a function that has opened, and flies its icon to its button.</summary>
[Control("NewGongNeng")]
public sealed class NewFeatureOpen : Component
{
    const float shownSeconds = 1, flightSeconds = .7f, smallest = .4f;

    [Child("Block")] readonly Node messageBlock = null!;
    [Child("Flyer")] readonly Node obj_Parent = null!;
    [Child("Flyer/Icon")] readonly Sprite sprite_Feature = null!;
    [Child("Flyer/Name")] readonly Label label_Name = null!;

    Vector3 srcPos;

    public Node SkipButton => messageBlock;

    public void SetFeatureInfo(GuideClientPrototype guideClient)
    {
        string[] parts = guideClient.openIcon.Split(',', 2);
        UIAtlasManager.SetSpriteName(sprite_Feature, parts[0]);
        label_Name.Text = parts.ElementAtOrDefault(1) ?? "";
        obj_Parent.Place(srcPos, Quaternion.Identity, Vector3.One);
        messageBlock.OnClick(() => OnFinish(guideClient));
        StopRoutines();
        StartRoutine(Fly(guideClient));
    }

    protected override void OnWake() => srcPos = obj_Parent.LocalPosition;

    protected override void OnDisabled() => StopRoutines();

    IEnumerator Fly(GuideClientPrototype row)
    {
        yield return Wait.Seconds(shownSeconds);
        if (Screens.GetButtonScript(row.buttonId) is { } button)
        {
            TweenPosition.Begin(obj_Parent, flightSeconds, obj_Parent.Parent!.ToLocal(button.Node.Position) with { Z = 0 });
            TweenScale.Begin(obj_Parent, flightSeconds, new(smallest));
            yield return Wait.Seconds(flightSeconds);
        }
        OnFinish(row);
    }

    void OnFinish(GuideClientPrototype row)
    {
        foreach (var tween in obj_Parent.GetAll<Tween>()) tween.Stop();
        Intent.Uncovered(Change.Known);       // a key that he strikes before the lesson has begun was to skip this
        ModuleHelper.noviceGuideModule?.SendNoviceGuideFinish(row.PrototypeId, row.continueTask == 1, isRefreshButtonGroup: false);
    }
}
