using System.Collections;

/// <summary>The place of a screen that waits to be opened.</summary>
public enum OpenOrder
{
    None, PurchaseGiftUI,
    /// <summary>How many there are.</summary>
    Max,
}

/// <summary>
/// Holds screens back that open by themselves until the player is in the world and no beginner any more. Each opens once:
/// soon after the main screen has loaded, or when another of them closes.
/// </summary>
public sealed class OpenUIManager
{
    const int passes = 20, firstLevel = 2;
    const float secondsBetween = .5f;

    static OpenUIManager? instance;

    readonly Dictionary<OpenOrder, Action> OpenUIActios = [];
    Routine? check;

    public static OpenUIManager Instance => instance ??= new();

    public bool IsMainLoadFinish { get; private set; }

    /// <summary>The action that is there already stays.</summary>
    public void AddOpenAction(OpenOrder order, Action action) => OpenUIActios.TryAdd(order, action);

    public void RemoveOpenAction(OpenOrder order) => OpenUIActios.Remove(order);

    /// <summary>Watches for ten seconds whether something may open.</summary>
    public void OnMainUILoadFinish()
    {
        if (IsMainLoadFinish) return;
        IsMainLoadFinish = true;
        check = CoroutineDriver.Instance.StartCoroutine(Check());
    }

    public void OnOpenUIClose(OpenOrder order) => DoAction(order);

    /// <summary>Runs what waits in all other places.</summary>
    public void DoAction(OpenOrder selfOrder = OpenOrder.None)
    {
        for (var order = OpenOrder.None; order < OpenOrder.Max; order++)
            if (order != selfOrder && OpenUIActios.Remove(order, out var open)) open();
    }

    /// <summary>
    /// The player has left the world: what waited was meant for that character, and the next one gets a watch of his own.
    /// </summary>
    public static void Reset()
    {
        instance?.check?.Stop();
        instance = null;
    }

    IEnumerator Check()
    {
        for (int pass = 0; pass < passes; pass++)
        {
            yield return Wait.Seconds(secondsBetween);
            if (EntityManager.User is not { level: >= firstLevel } || OpenUIActios.Count == 0) continue;
            DoAction();
            yield break;
        }
    }
}
