/// <summary>Replays a step of the guide.</summary>
public sealed class TestGuide : Component
{
    [Setting] public int guideId { get; set; }

    protected override void OnStart()
    {
        NoviceGuideManager.Instance.OnEnd();
        NoviceGuideManager.Instance.Clear();
        ModuleHelper.noviceGuideModule?.Test(new() { NextSkipId = guideId });
    }
}
