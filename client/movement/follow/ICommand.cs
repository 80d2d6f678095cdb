namespace Kw.Follow;

/// <summary>Default is the standing order to follow.</summary>
public enum EnumCommondType { None, Default, Attack }

/// <summary>Something that the player or his pet does by itself, a step each second.</summary>
public interface ICommand
{
    /// <summary>There is nothing more to do.</summary>
    bool Finish();

    void Excute();

    EnumCommondType GetCommandType();
}
