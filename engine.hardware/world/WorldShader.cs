/*
 * Builds an OpenGL program from two texts embedded in the assembly, with one header put before
 * both, and sends values to it by name. The constructor reads the texts through Text, which also
 * pulls in what they include. Values go to whichever program is in use, so Use must come before
 * Set.
 */
using System.Numerics;
using System.Text;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>A shader of the world, from the files beside it; its values are set by name and stay until they are set again.</summary>
sealed unsafe class WorldShader
{
    readonly Shader shader;
    readonly Dictionary<string, int> places = [];

    /// <summary>Loads the two files with the given switches set.</summary>
    public WorldShader(string corners, string pixels, params ReadOnlySpan<string> switches)
    {
        // GLSL wants #version ahead of everything else, so the switches follow it: SKIN and FADING
        // become two #define lines between this header and the file's own text.
        var start = new StringBuilder("#version 330\n#extension GL_ARB_texture_gather : enable\n");
        foreach (string name in switches) start.Append("#define ").Append(name).Append('\n');
        shader = new($"{corners} {pixels}", start + Text(corners), start + Text(pixels));
    }

    /// <summary>The number of the view whose light it knows.</summary>
    public int ToldView { get; set; }

    public void Use() => shader.Use();
    public void Free() => shader.Free();

    public void Set(string name, float value) => Gl.Uniform1(Place(name), value);
    public void Set(string name, int value) => Gl.Uniform1(Place(name), value);
    public void Set(string name, Vector2 value) => Gl.Uniform2(Place(name), value);
    public void Set(string name, Vector3 value) => Gl.Uniform3(Place(name), value);
    public void Set(string name, Vector4 value) => Gl.Uniform4(Place(name), value);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        // The count is of vectors, not floats: for three of them it is 3, and twelve floats are
        // read.
        fixed (Vector4* first = values) Gl.Uniform4(Place(name), (uint)values.Length, (float*)first);
    }

    public void Set(string name, ReadOnlySpan<Vector3> values)
    {
        fixed (Vector3* first = values) Gl.Uniform3(Place(name), (uint)values.Length, (float*)first);
    }

    public void Set(string name, in Matrix4x4 matrix)
    {
        // Not transposed: the rows in memory are read as columns, so v * M here is M * v in the
        // shader.
        fixed (Matrix4x4* first = &matrix) Gl.UniformMatrix4(Place(name), 1, false, (float*)first);
    }

    /// <summary>Binds a texture to a slot; slot 0 is left to the interface.</summary>
    public void Set(string name, int slot, uint texture)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + slot);
        Gl.BindTexture(TextureTarget.Texture2D, texture);
        Gl.ActiveTexture(TextureUnit.Texture0);
        Set(name, slot);
    }

    int Place(string name)
    {
        if (!places.TryGetValue(name, out int place)) places[name] = place = shader.Place(name);
        return place;
    }

    /// <summary>
    /// A line that begins with the include mark is replaced by the named file's text, to any depth,
    /// so files mustn't include each other in a circle.
    /// </summary>
    static string Text(string file)
    {
        using var stream = typeof(WorldShader).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException($"The shader {file} is missing.");
        using var reader = new StreamReader(stream);
        string text = "";
        const string include = "//include ";
        while (reader.ReadLine() is { } line) text += line.StartsWith(include) ? Text(line[include.Length..]) : line + "\n";
        return text;
    }
}
