using System.Numerics;

namespace Engine;

/// <summary>What a camera starts its picture with.</summary>
public enum CameraClear { Sky, Colour, Depth, Nothing }

/// <summary>Sees the world from its node, along the node's forward direction.</summary>
public sealed class Camera : Component
{
    float depth;

    /// <summary>The one through which the player sees the world; none while only screens show.</summary>
    public static Camera? Main
    {
        get
        {
            for (int i = 0; i < Stage.Cameras.Count; i++)
                if (Stage.Cameras[i] is { Target: null, Orthographic: false } camera) return camera;
            return null;
        }
    }

    /// <summary>From the lower to the upper edge, in degrees.</summary>
    [Setting] public float FieldOfView { get; set; } = 42;

    /// <summary>Without perspective; <see cref="Size"/> then says how much fits in.</summary>
    [Setting] public bool Orthographic { get; set; }

    /// <summary>Metres from the middle to the upper edge of an orthographic picture.</summary>
    [Setting] public float Size { get; set; } = 5;

    [Setting] public float Near { get; set; } = .3f;
    [Setting] public float Far { get; set; } = 1500;

    /// <summary>The layers that it sees, one bit each.</summary>
    [Setting] public uint Layers { get; set; } = ~Engine.Layers.Mask("None", "UI", "UI_3D", "3DUI");

    /// <summary>Cameras with a lower depth draw first.</summary>
    [Setting]
    public float Depth
    {
        get => depth;
        set
        {
            depth = value;
            if (!Running) return;
            Stage.Leave(this);
            Stage.Join(this);
        }
    }

    /// <summary>The picture it draws into; none stands for the window.</summary>
    [Setting] public Texture? Target { get; set; }

    /// <summary>A point that stays in sight: what stands before it is drawn thin as glass.</summary>
    public Vector3? Subject { get; set; }

    /// <summary>Metres that stay free beside the subject.</summary>
    public float SubjectRoom { get; set; } = SightLine.BesideHim;

    /// <summary>Whose point that is; he never thins, nor what he carries.</summary>
    public Node? Followed { get; set; }

    /// <summary>0 to 1: how far all that is more than a few steps away is blurred, so that a figure close by stands out.</summary>
    public float SoftBackground { get; set; }

    [Setting] public CameraClear Clear { get; set; }
    [Setting] public Colour Background { get; set; } = Colour.Black;

    [Setting] public Bloom Bloom;
    [Setting] public ColourCurves Curves;
    [Setting] public Ripple Ripple;

    public int Width => Target?.Width ?? Runtime.Devices.Screen.Width;
    public int Height => Target?.Height ?? Runtime.Devices.Screen.Height;

    /// <summary>From the world to the camera: x right, y up, z forward.</summary>
    public Matrix4x4 View
    {
        get
        {
            var right = Node.Right;
            var up = Node.Up;
            var forward = Node.Forward;
            var eye = Node.Position;
            return new(
                right.X, up.X, forward.X, 0,
                right.Y, up.Y, forward.Y, 0,
                right.Z, up.Z, forward.Z, 0,
                -Vector3.Dot(right, eye), -Vector3.Dot(up, eye), -Vector3.Dot(forward, eye), 1);
        }
    }

    /// <summary>From the camera to clip space, where everything seen lies between -1 and 1.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            float aspect = (float)Width / Height, deep = Far - Near;
            if (Orthographic) return new(1 / (Size * aspect), 0, 0, 0, 0, 1 / Size, 0, 0, 0, 0, 2 / deep, 0, 0, 0, -(Far + Near) / deep, 1);
            float zoom = 1 / MathF.Tan(FieldOfView * MathF.PI / 360);
            return new(zoom / aspect, 0, 0, 0, 0, zoom, 0, 0, 0, 0, (Far + Near) / deep, 1, 0, 0, -2 * Far * Near / deep, 0);
        }
    }

    /// <summary>
    /// Where a point appears: 0 to 1 from the lower left corner, and its distance along the view; negative behind the camera.
    /// </summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        float w = MathF.Abs(clip.W) < 1e-6f ? 1e-6f : clip.W;
        return new(clip.X / w * .5f + .5f, clip.Y / w * .5f + .5f, seen.Z);
    }

    /// <summary>The point that appears at a place of the picture, at a distance along the view.</summary>
    public Vector3 ViewportToWorld(Vector3 place)
    {
        float up = Orthographic ? Size : place.Z * MathF.Tan(FieldOfView * MathF.PI / 360);
        float right = up * Width / Height;
        return Node.Position + Node.Right * ((place.X * 2 - 1) * right) + Node.Up * ((place.Y * 2 - 1) * up) + Node.Forward * place.Z;
    }

    /// <summary>As <see cref="WorldToViewport"/>, in pixels.</summary>
    public Vector3 WorldToScreen(Vector3 point) => WorldToViewport(point) * new Vector3(Width, Height, 1);

    public Vector3 ScreenToWorld(Vector3 pixel) => ViewportToWorld(pixel / new Vector3(Width, Height, 1));

    /// <summary>The ray from the camera through a pixel, counted from the lower left corner.</summary>
    public Ray ScreenRay(Vector2 pixel)
    {
        var start = ScreenToWorld(new(pixel, Near));
        return new(start, Orthographic ? Node.Forward : Vector3.Normalize(start - Node.Position));
    }

    protected override void OnEnabled() => Stage.Join(this);
    protected override void OnDisabled() => Stage.Leave(this);
}
