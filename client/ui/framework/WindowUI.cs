using Engine.UI;

/// <summary>What lies between a window and everything behind it.</summary>
public enum Backdrop
{
    Dark,
    /// <summary>Unseen, but no click gets through.</summary>
    Clear,
    /// <summary>The player can go on using what is behind.</summary>
    None,
}

/// <summary>A screen that rises above the others, keeps clicks from what is behind it, and closes with its close button.</summary>
public abstract class WindowUI : BaseUI
{
    protected virtual Backdrop Backdrop => Backdrop.Dark;

    protected virtual bool ClosesOnClickBeside => false;

    /// <summary>While it is open, nothing behind it can be used.</summary>
    public bool IsModal => Backdrop != Backdrop.None;

    internal bool IsLeftByClickBeside => ClosesOnClickBeside;

    /// <summary>The player wants the window gone.</summary>
    protected virtual void OnCloseClicked() => Close();

    protected virtual void OnClickedBeside()
    {
        if (ClosesOnClickBeside) OnCloseClicked();
    }

    /// <summary>A second click where he has just clicked, or a key that he strikes now, isn't meant for what lay behind it.</summary>
    private protected sealed override void BeforeRelease()
    {
        if (IsModal && !Screens.HasMutexUI) Intent.Uncovered(Change.Known);
    }

    private protected sealed override void BeforeLoad()
    {
        Screens.Set2Top(Node);
        if (IsModal) UIExtraManager.SetUIToMessageBlock(Node, _ => OnClickedBeside(), isMask: Backdrop == Backdrop.Dark);
        Node.GetBelow<CloseButton>(inactiveToo: true)?.OnClick(OnCloseClicked);
    }
}
