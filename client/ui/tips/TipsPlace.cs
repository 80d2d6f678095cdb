/// <summary>Where tips of some kinds stand while the screen is open that has this in its file.</summary>
public sealed class TipsPlace : Component
{
    static readonly List<TipsPlace> running = [];

    /// <summary>Several share a place, in the manner of the first.</summary>
    [Setting] public EnumMessageTipsChannel[] Kinds { get; set; } = [];

    /// <summary>How far they may stand side by side from here to the right; with 0 they stand one above the other.</summary>
    [Setting] public float RowLength { get; set; }

    /// <summary>They are read once the screen has closed.</summary>
    [Setting] public bool Waits { get; set; }

    /// <summary>What the newest window says; without one, what another screen does.</summary>
    /// <param name="isInWindow">A window is open, or what else keeps the player from walking.</param>
    public static TipsPlace? Find(EnumMessageTipsChannel kind, out bool isInWindow)
    {
        TipsPlace? beside = null;
        isInWindow = Screens.HasMutexUI;
        for (int i = Screens.OpenScreens.Count - 1; i >= 0; i--)
        {
            var screen = Screens.OpenScreens[i];
            var place = In(screen.UIObj, kind);
            if (isInWindow && screen.UI is WindowUI && Screens.IsMutexUI(screen.UIType)) return place;
            beside ??= place;
        }
        return beside;
    }

    static TipsPlace? In(Node screen, EnumMessageTipsChannel kind)
    {
        foreach (var place in running) if (Array.IndexOf(place.Kinds, kind) >= 0 && screen.Holds(place.Node)) return place;
        return null;
    }

    protected override void OnEnabled() => running.Add(this);

    protected override void OnDisabled() => running.Remove(this);
}
