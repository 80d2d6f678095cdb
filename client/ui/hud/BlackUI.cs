/// <summary>Black bars around the picture while a story is told.</summary>
public sealed class BlackUI : Component
{
    [Child("down")] readonly Node down = null!;
    [Child("up")] readonly Node up = null!;
    [Child("left")] readonly Node left = null!;
    [Child("right")] readonly Node right = null!;

    /// <summary>The bars that started last.</summary>
    public static BlackUI? Instance { get; private set; }

    public void ShowLeftRightBlack(bool isShow) => left.Active = right.Active = isShow;

    protected override void OnStart()
    {
        down.Active = up.Active = true;
        ShowLeftRightBlack(false);
        Instance = this;
    }
}
