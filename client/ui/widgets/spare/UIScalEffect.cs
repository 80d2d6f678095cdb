using Engine.UI;
using static UIEffectGlobal;

/// <summary>Lets a node grow to its size whenever it appears.</summary>
public sealed class UIScalEffect : Component
{
    [Setting] public bool isTweenScal;
    [Setting] public Node? targetObj;

    protected override void OnEnabled()
    {
        if (!isTweenScal || targetObj is null) return;
        targetObj.LocalScale = StartScal;
        var growing = TweenScale.Begin(targetObj, ScalTime, EndScal);
        (growing.Delay, growing.Curve) = (ScalDelTime, Curve.In);
    }
}
