namespace Kw.Follow;

/// <summary>A queue of commands of which only the first is worked on, once a second.</summary>
public sealed class FollowDirectorComponent
{
    const float _intervalTime = 1;

    readonly List<ICommand> _commandList = [];
    float _curTime;

    public ICommand? GetCommand(EnumCommondType type) => _commandList.Find(command => command.GetCommandType() == type);

    public EnumCommondType GetCurrentCommond() => _commandList is [var head, ..] ? head.GetCommandType() : EnumCommondType.None;

    public void AddCommand(ICommand command, bool excute)
    {
        _commandList.Add(command);
        if (excute) PlayOnce();
    }

    /// <summary>Puts it before all others.</summary>
    public void InsertCommand(ICommand command) => _commandList.Insert(0, command);

    public void RemoveCommand(EnumCommondType type)
    {
        if (GetCommand(type) is { } command) _commandList.Remove(command);
    }

    /// <summary>The next update doesn't wait for its second.</summary>
    public void PlayOnce() => _curTime = _intervalTime;

    public void SingleFollowFinish()
    {
        if (_commandList.Count <= 1) PlayOnce();
    }

    public void Clear() => _commandList.Clear();

    public void On_Update(float elapsed)
    {
        if (_commandList is not [var head, ..]) return;
        if (_curTime < _intervalTime)
        {
            _curTime += elapsed;
            return;
        }
        _curTime = 0;
        if (!head.Finish()) head.Excute();
        else if (head.GetCommandType() != EnumCommondType.Default) _commandList.Remove(head);
    }
}
