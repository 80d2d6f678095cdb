using System.Globalization;
using Engine.UI;

public sealed partial class TPCamera
{
    /// <summary>Where the camera stands in the story's first battle, and its pitch, yaw and roll.</summary>
    [Setting] public Vector3 FirstBattlePosition, FirstBattleAngles;

    Node? firstBattlePivot;

    /// <summary>Shakes the picture by so many metres sideways, upwards and forwards.</summary>
    public void Shake(float xForce, float yForce, float zForce, float duration)
    {
        if (mainCamera?.Node is not { } node) return;
        TweenShake.Begin(node, duration, new(xForce, yForce, zForce)).SetFinished(_ => node.LocalRotation = Quaternion.Identity);
    }

    /// <summary>The scene's colour curves and bloom; the quality level decides whether they are drawn.</summary>
    /// <param name="bloomParams">Threshold, intensity, blur size and passes, between commas; empty or broken
    /// leaves the bloom as it is.</param>
    public void SetImageEffectParam(bool isUseColorCorrection, string? colorCorrectionCurvesParams, string? bloomParams)
    {
        if (mainCamera is null) return;
        mainCamera.Curves = new(isUseColorCorrection);
        if (string.IsNullOrEmpty(bloomParams)) return;
        static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : float.NaN;
        float[] numbers = Array.ConvertAll(bloomParams.Split(','), Number);
        if (numbers is [>= 0 and var threshold, >= 0 and var intensity, >= 0 and var blurSize, >= 0 and var iterations])
            mainCamera.Bloom = new(intensity > 0, threshold, intensity, blurSize, (int)iterations);
        else LogCtrl.Error("A bloom is four numbers between commas, not: {0}", bloomParams);
    }

    public void SetFirstBattleCamera()
    {
        if (mainCamera?.Node is not { } node || firstBattlePivot != null) return;
        firstBattlePivot =
            new("FirstBattlePivot", node.Parent) { Position = FirstBattlePosition, Rotation = Rotations.FromAngles(FirstBattleAngles) };
        node.SetParent(firstBattlePivot, keepWorld: false);
        node.Place(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    /// <summary>Glides back to the rig.</summary>
    public void RevertFirstBattleCamera()
    {
        const float seconds = 1;
        if (mainCamera?.Node is not { } node || firstBattlePivot == null) return;
        node.Parent = firstBattlePivot!.Parent;
        TweenPosition.Begin(node, seconds, Vector3.Zero);
        TweenRotation.Begin(node, seconds, Quaternion.Identity);
        firstBattlePivot.Destroy();
        firstBattlePivot = null;
    }
}
