/// <summary>Replays a step of the guide.</summary>
public sealed class TestGuide : Component
{
    [Setting] public int guideID { get; set; }

    /// <summary>As if the server had named the step.</summary>
    public void Test() => ModuleHelper.noviceGuideModule?.Test(new() { NextSkipId = guideID });

    /// <summary>Forgets what has been shown, so that the same step can come again.</summary>
    public void Clear()
    {
        NoviceGuideManager.Instance.OnEnd();
        NoviceGuideManager.Instance.Clear();
    }
}
