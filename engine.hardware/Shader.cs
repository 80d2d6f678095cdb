using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>A program of the graphics card.</summary>
public sealed class Shader
{
    readonly uint id = Gl.CreateProgram();

    public Shader(string name, string corners, string pixels)
    {
        uint vertex = Compile(ShaderType.VertexShader, corners), fragment = Compile(ShaderType.FragmentShader, pixels);
        Gl.AttachShader(id, vertex);
        Gl.AttachShader(id, fragment);
        Gl.LinkProgram(id);
        if (Gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"The graphics card refuses the shader {name}: "
                + Gl.GetShaderInfoLog(vertex) + Gl.GetShaderInfoLog(fragment) + Gl.GetProgramInfoLog(id));
        Gl.DeleteShader(vertex);
        Gl.DeleteShader(fragment);
    }

    public void Use() => Gl.UseProgram(id);

    public void Free() => Gl.DeleteProgram(id);

    /// <summary>The place of a value that is set from here; -1 when the shader doesn't use it.</summary>
    public int Place(string value) => Gl.GetUniformLocation(id, value);

    static uint Compile(ShaderType kind, string text)
    {
        uint shader = Gl.CreateShader(kind);
        Gl.ShaderSource(shader, text);
        Gl.CompileShader(shader);
        return shader;
    }
}
