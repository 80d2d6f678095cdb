using Engine.UI;

/// <summary>Writes the frame rate into a label of a scene; without one it rests.</summary>
public sealed class Frame : Component
{
    float _accum, _timeLeft;
    int _frames;

    [Setting] public Label? m_Label;

    /// <summary>Seconds of game time between two readings.</summary>
    [Setting] public float _updateInterval = 1;

    protected override void OnStart()
    {
        Enabled = m_Label != null;
        _timeLeft = _updateInterval;
    }

    protected override void OnStep()
    {
        if (Clock.Delta <= 0) return;       // the game stands
        _timeLeft -= Clock.Delta;
        _accum += Clock.Scale / Clock.Delta;
        _frames++;
        if (_timeLeft > 0) return;
        m_Label!.Text = $"{_accum / _frames:F2}FPS";
        (_accum, _frames, _timeLeft) = (0, 0, _updateInterval);
    }
}
