using System.Text;
using Raylib_cs;

namespace Engine.Raylib;

/// <summary>A program of the graphics card.</summary>
public sealed unsafe class Shader
{
    readonly uint id;

    public Shader(string name, string corners, string pixels)
    {
        fixed (byte* vertex = Text(corners), fragment = Text(pixels))
            id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The graphics card refuses the shader {name}.");
    }

    public void Use() => Rlgl.EnableShader(id);

    public void Free() => Rlgl.UnloadShaderProgram(id);

    /// <summary>The place of a value that is set from here; -1 when the shader doesn't use it.</summary>
    public int Place(string value)
    {
        fixed (byte* name = Text(value)) return Rlgl.GetLocationUniform(id, (sbyte*)name);
    }

    static byte[] Text(string text) => Encoding.UTF8.GetBytes(text + "\0");
}
