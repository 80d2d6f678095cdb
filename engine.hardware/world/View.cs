using System.Numerics;

namespace Engine.Hardware;

/// <summary>Everything about one camera's picture that its shaders need to know.</summary>
sealed class View(Camera camera, Mood mood, float skyTurn, Matrix4x4 shadow)
{
    public Camera Camera { get; } = camera;
    public Mood Mood { get; } = mood;
    public Vector3 Sun { get; } = mood.SunDirection;
    public float SkyTurn { get; } = skyTurn;

    /// <summary>From the world to the sun's box.</summary>
    public Matrix4x4 Shadow { get; } = shadow;

    public Bloom Bloom { get; } = Quality.CameraEffects ? camera.Bloom : default;
    public ColourCurves Curves { get; } = Quality.CameraEffects && Quality.ColourCurves ? camera.Curves : default;

    // The size that it is drawn in; the screen may show it enlarged.
    public int Width { get; init; } = camera.Target is null && camera.Height > Quality.PictureHeight
        ? Math.Max(1, (int)((float)camera.Width / camera.Height * Quality.PictureHeight))
        : camera.Width;
    public int Height { get; init; } = camera.Target is null ? Math.Min(camera.Height, Quality.PictureHeight) : camera.Height;
    public Vector3 Eye { get; } = camera.Node.Position;
    public Vector3 Right { get; } = camera.Node.Right;
    public Vector3 Up { get; } = camera.Node.Up;
    public Vector3 Forward { get; } = camera.Node.Forward;
    public Matrix4x4 Clip { get; } = camera.View * camera.Projection;
    public float Time { get; } = (float)(Clock.Time % 3600);

    /// <summary>How large things are seen, against a picture of 720 lines and 42 degrees; one with fewer lines counts as such.</summary>
    public float Enlarged => Math.Max(Height, 720) * Camera.Projection.M22 / 1876;

    public Frustum Frustum => new(Clip);
}
