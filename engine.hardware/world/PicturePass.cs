using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>
/// Draws a view into a picture of its own and brings that to the screen with smooth edges, bloom and whatever else the camera asks for.
/// </summary>
sealed class PicturePass(WorldShaders shaders, LandPass land)
{
    static readonly float[] veilsAt = [7.5f, 10, 14];

    RenderTarget? scene, glowA, glowB;

    public RenderTarget Begin(int width, int height)
    {
        if (scene is null || scene.Width != width || scene.Height != height)
        {
            Free();
            scene = new(width, height);
            (glowA, glowB) = (new(Math.Max(1, width / 4), Math.Max(1, height / 4)), new(Math.Max(1, width / 4), Math.Max(1, height / 4)));
        }
        scene.Begin();
        return scene;
    }

    /// <summary>Brings the picture to the target that is open when this is called with it.</summary>
    public void End(View view, Action openTarget)
    {
        var bloom = view.Bloom;
        if (bloom.On) Glow(bloom);
        openTarget();
        var ripple = view.Camera.Ripple;
        var shader = shaders.Final(bloom.On, ripple.Strength != 0);
        shader.Set("bloom", 2, glowA!.Colour);
        shader.Set("glow", bloom.On ? bloom.Intensity * (.3f + .7f * view.Mood.Lamps) : 0f);
        shader.Set("curves", view.Curves.On ? 1f : 0f);
        shader.Set("ripple", new Vector4(ripple.Strength, ripple.Travelled, ripple.Width, ripple.Density));
        shader.Set("ripplePhase", ripple.Phase);
        Copy(shader, scene!);
    }

    /// <summary>Blurs what has been drawn so far, more and more with its distance.</summary>
    public void Soften(View view)
    {
        const float cover = .5f, spread = .6f;
        Gl.Disable(EnableCap.DepthTest);
        glowB!.Begin();
        Copy(shaders.Blur, scene!, new(spread / glowB.Width, 0));
        glowA!.Begin();
        Copy(shaders.Blur, glowB, new(0, spread / glowB.Height));
        scene!.Begin();
        Gl.Enable(EnableCap.DepthTest);
        Gl.DepthMask(false);
        Gl.Enable(EnableCap.Blend);
        Gpu.Blend(premultiplied: true);
        var veil = shaders.Veil;
        veil.Set("image", 3, glowA.Colour);
        veil.Set("cover", cover * view.Camera.SoftBackground);
        foreach (float metres in veilsAt)
        {
            var place = Vector4.Transform(view.Eye + view.Forward * metres, view.Clip);
            veil.Set("depth", place.Z / place.W);
            land.WholePicture();
        }
        Gl.Disable(EnableCap.Blend);
        Gl.DepthMask(true);
    }

    /// <summary>Keeps what is bright and blurs it, sideways and upwards in turn.</summary>
    void Glow(Bloom bloom)
    {
        glowA!.Begin();
        var bright = shaders.Bright;
        bright.Set("threshold", bloom.Threshold);
        Copy(bright, scene!);
        for (int i = 0; i < Math.Clamp(bloom.Iterations, 1, 4); i++)
        {
            glowB!.Begin();
            Copy(shaders.Blur, glowA, new(bloom.BlurSize / glowA.Width, 0));
            glowA.Begin();
            Copy(shaders.Blur, glowB, new(0, bloom.BlurSize / glowB.Height));
        }
    }

    void Copy(WorldShader shader, RenderTarget from) => Copy(shader, from, new(1f / from.Width, 1f / from.Height));

    void Copy(WorldShader shader, RenderTarget from, Vector2 texel)
    {
        shader.Set("depth", 0f);
        shader.Set("texel", texel);
        shader.Set("image", 3, from.Colour);
        land.WholePicture();
    }

    public void Free()
    {
        scene?.Free();
        glowA?.Free();
        glowB?.Free();
        scene = glowA = glowB = null;
    }
}
