using Engine.UI;

namespace Karvell.Test;

/// <summary>A component with a member of each kind, one of them found at its first use.</summary>
public sealed class TestClass : Component
{
    Sprite? _sp1;

    public List<float> testList { get; set; } = [];
    public int test { get; set; }

    public Sprite? sp1
    {
        get
        {
            _sp1 ??= ObjectCommon.AddChildComponent<Sprite>(Node, "LoginUI/login/login");
            if (_sp1 is null) Log.Info("请检查资源路径 _sp1");
            return _sp1;
        }
    }

    public int TestFunction(int first, int second) => 0;
}
