using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine.Raylib;

/// <summary>A shader of the world, from the files beside it; its values are set by name and stay until they are set again.</summary>
sealed unsafe class WorldShader
{
    readonly Shader shader;
    readonly Dictionary<string, int> places = [];

    /// <summary>Loads the two files with the given switches set.</summary>
    public WorldShader(string corners, string pixels, params ReadOnlySpan<string> switches)
    {
        var start = new StringBuilder("#version 330\n#extension GL_ARB_texture_gather : enable\n");
        foreach (string name in switches) start.Append("#define ").Append(name).Append('\n');
        shader = new($"{corners} {pixels}", start + Text(corners), start + Text(pixels));
    }

    /// <summary>The number of the view whose light it knows.</summary>
    public int ToldView { get; set; }

    public void Use() => shader.Use();
    public void Free() => shader.Free();

    public void Set(string name, float value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Float, 1);
    public void Set(string name, int value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Int, 1);
    public void Set(string name, Vector2 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec2, 1);
    public void Set(string name, Vector3 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec3, 1);
    public void Set(string name, Vector4 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Rlgl.SetUniform(Place(name), first, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    public void Set(string name, ReadOnlySpan<Vector3> values)
    {
        fixed (Vector3* first = values) Rlgl.SetUniform(Place(name), first, (int)ShaderUniformDataType.Vec3, values.Length);
    }

    /// <summary>The graphics card wants columns where the engine has rows.</summary>
    public void Set(string name, in Matrix4x4 matrix) => Rlgl.SetUniformMatrix(Place(name), Matrix4x4.Transpose(matrix));

    /// <summary>Binds a texture to a slot; slot 0 is left to the interface.</summary>
    public void Set(string name, int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.ActiveTextureSlot(0);
        Set(name, slot);
    }

    int Place(string name)
    {
        if (!places.TryGetValue(name, out int place)) places[name] = place = shader.Place(name);
        return place;
    }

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
