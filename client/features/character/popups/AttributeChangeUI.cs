/*
 * Plays a short popup of attribute changes. SetUI stores the filtered list, and PlayTween, run by
 * OnLoad, builds the entries from it and sets the clock to zero. From then on OnUpdate derives the
 * background's alpha and each entry's state from the elapsed time alone, and closes the window
 * after the last entry's end or on an empty list.
 */
using Engine.UI;

/// <summary>Changed attributes slide in one by one, stay a moment and fade; then it closes itself. Parameter: the changes.</summary>
public sealed class AttributeChangeUI : BaseUI
{
    const float groundIn = .2f, groundLeaves = 1.6f, groundOut = .5f, margin = 24;

    [Child("sprBackground")] readonly Widget background = null!;
    [Child("gridAttribute")] readonly Grid grid = null!;

    readonly List<AttrubuteChangeItem> entries = [];
    List<AttributeDataChange> changes = [];
    float time;

    public override void SetUI(object?[] uiParams) => ChangePlayTweenList(uiParams is [List<AttributeDataChange> list] ? list : null);

    public override void OnLoad()
    {
        background.OnClick(EventClickMask);
        PlayTween();
    }

    /// <summary>Attributes that have no name to show are left out.</summary>
    public void ChangePlayTweenList(List<AttributeDataChange>? list)
    {
        // A null list is logged and becomes an empty one, so the window closes as soon as it
        // plays.
        if (list is null) LogCtrl.Error(" ChangePlayTweenList Change UI List Is Null");
        changes = list?.FindAll(change => CharacterHelp.GetAttributeRate(change.Key) != EnumAttributeRate.None) ?? [];
    }

    public void PlayTween()
    {
        Screens.Set2Top(Node);
        // Entries of an earlier run must go, since an entry's place in this list sets its timing
        // and the last one decides when to close.
        entries.Clear();
        grid.Show(changes, (AttrubuteChangeItem entry, AttributeDataChange change) =>
        {
            entry.Show(change);
            entries.Add(entry);
        });
        background.Height = changes.Count * grid.CellHeight + margin;
        time = 0;
        // Puts everything into its starting state at once instead of at the next update.
        OnUpdate(0);
    }

    public void EventClickMask() => Close();

    public override void OnUpdate(float deltaTime)
    {
        time += deltaTime;
        // The smaller of two ramps, held between 0 and 1: half visible at 0.1 seconds, full from
        // 0.2 to 1.6, half again at 1.85 and gone at 2.1.
        background.Alpha = Math.Clamp(Math.Min(time / groundIn, 1 - (time - groundLeaves) / groundOut), 0, 1);
        for (int i = 0; i < entries.Count; i++) entries[i].ShowAt(time, i, grid.CellHeight);
        if (entries.Count == 0 || time >= AttrubuteChangeItem.End(entries.Count - 1)) Close();
    }
}
