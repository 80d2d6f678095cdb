using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh at its node. Colours and the like belong to the one renderer; meshes are shared.</summary>
public abstract class Renderer : Component
{
    string shader = nameof(Surface.Figure);

    [Setting] public Mesh? Mesh { get; set; }

    /// <summary>How the mesh is drawn, by name (<see cref="Surfaces"/>); an unknown name changes nothing.</summary>
    [Setting]
    public string Shader
    {
        get => shader;
        set
        {
            if (Surfaces.Find(value) is not { } found) Log.Warn($"No shader is called {value}; {Node?.Path} keeps {shader}.");
            else (shader, Surface) = (value, found);
        }
    }

    public Surface Surface { get; private set; }

    /// <summary>Lower ones are drawn first among the same surface.</summary>
    [Setting] public int Queue { get; set; } = 2000;

    /// <summary>Multiplied into the paint.</summary>
    [Setting] public Colour Colour { get; set; } = Colour.White;

    /// <summary>The colour of the cloth that can be dyed; none leaves it as it was painted.</summary>
    [Setting] public Colour? Dye { get; set; }

    /// <summary>1 is all there, 0 is gone.</summary>
    [Setting] public float Fade { get; set; } = 1;

    /// <summary>How far it is lit up by a blow, 0 to 1.</summary>
    [Setting] public float Flash { get; set; }

    /// <summary>The colour of the line around it; none stands for the usual dark ink.</summary>
    [Setting] public Colour? Line { get; set; }

    [Setting] public bool CastsShadow { get; set; } = true;

    /// <summary>It never moves, so its shadow is drawn once and kept.</summary>
    [Setting] public bool Still { get; set; }

    /// <summary>The ball around it in the world.</summary>
    public virtual Sphere Bounds
    {
        get
        {
            if (Mesh is null) return new(Node.Position, 0);
            ref readonly var world = ref Node.World;
            var (x, y, z) =
                (Row(world.M11, world.M12, world.M13), Row(world.M21, world.M22, world.M23), Row(world.M31, world.M32, world.M33));
            return new(Vector3.Transform(Mesh.Centre, world), Mesh.Radius * MathF.Sqrt(Math.Max(x, Math.Max(y, z))));
            static float Row(float a, float b, float c) => a * a + b * b + c * c;
        }
    }

    protected override void OnEnabled() => Stage.Renderers.Add(this);

    protected override void OnDisabled() => Stage.Renderers.Remove(this);
}

/// <summary>Shows a rigid mesh.</summary>
public sealed class MeshRenderer : Renderer;
