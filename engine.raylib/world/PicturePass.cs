using System.Numerics;

namespace Engine.Raylib;

/// <summary>Draws a view into a picture of its own and brings that to the screen with smooth edges, bloom and whatever else the camera asks for.</summary>
sealed class PicturePass(WorldShaders shaders, LandPass land)
{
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
        var shader = shaders.Final;
        var ripple = view.Camera.Ripple;
        shader.Set("bloom", 2, glowA!.Colour);
        shader.Set("glow", bloom.On ? bloom.Intensity * (.3f + .7f * view.Mood.Lamps) : 0f);
        shader.Set("curves", view.Curves.On ? 1f : 0f);
        shader.Set("ripple", new Vector4(ripple.Strength, ripple.Travelled, ripple.Width, ripple.Density));
        shader.Set("ripplePhase", ripple.Phase);
        Copy(shader, scene!);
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
        shader.Set("image", 1, from.Colour);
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
