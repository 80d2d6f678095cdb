using System.Collections;
using Engine.UI;

/// <summary>
/// Questions and notices, one at a time: none opens over another, and none is lost unanswered. One that waits for its turn is there
/// already, unseen. One with a time comes first, so that none answers itself before he has seen it.
/// </summary>
/// <param name="isAskedElsewhere">Whether the player has a question before him that isn't one of these boxes.</param>
sealed class BoxQueue(Func<bool> isAskedElsewhere)
{
    readonly List<MessageBox> boxes = [];

    public bool IsEmpty => boxes.TrueForAll(static box => box == null);

    /// <summary>The one that the player sees and has yet to answer.</summary>
    public MessageBox? Seen => boxes.Find(static box => box != null && box.Node.Active && !box.IsAnswered);

    /// <summary>The first of just that kind.</summary>
    public T? First<T>() where T : MessageBox => (T?)boxes.Find(static box => box != null && box.GetType() == typeof(T));

    /// <summary>
    /// What others ask waits behind all that is there. What the player asks for himself comes next. A question that is asked anew takes
    /// its old place. None when there is no such template.
    /// </summary>
    public T? Open<T>(string template, float z, EnumMessageBoxType type, string text, OnTouchButtonHandler? yes, OnTouchButtonHandler? no,
        object? param) where T : MessageBox, new()
    {
        boxes.RemoveAll(static box => box == null);
        if (boxes is [{ IsAnswered: true } fading, ..] && (boxes.Count == 1 || Intent.IsHisDoing)) Remove(fading);
        int place = boxes.FindIndex(box => !box.IsAnswered && box.Question == text && box.GetType() == typeof(T));
        if (place >= 0) Remove(boxes[place]);
        if (UIControlCenter.ResourceManager.ShowAbove(template, z) is not { } node) return null;
        if (place < 0) place = Intent.IsHisDoing ? NextPlace() : boxes.Count;
        var box = node.Need<T>();
        boxes.Insert(place, box);
        box.Question = text;
        box.Yes = yes;
        box.No = no;
        box.AskedIn = Clock.Frame;
        box.SetUI(type);
        box.SetText(text);
        box.SetOKButtonFun((button, args, first, second) => Answer(box, box.Yes, button, args, first, second), param);
        box.SetCancelButtonFun((button, args, first, second) => Answer(box, box.No, button, args, first, second), param);
        box.SetCloseAction(() => Remove(box));
        if (place == 0 && (Intent.IsHisDoing || IsTurnOf(box))) Appear(box);
        else Hide(box);
        return box;
    }

    /// <summary>For what can't wait. The box that the player sees comes back after it.</summary>
    public void PutFirst(MessageBox box)
    {
        box.CannotWait = true;
        Appear(box);
    }

    /// <summary>Fades a box out; from now on it takes no answer.</summary>
    public void Close(MessageBox? box)
    {
        if (box == null || box!.IsAnswered) return;
        box.IsAnswered = true;
        Fade(box);
    }

    public void Remove(MessageBox? box)
    {
        if (box == null || !boxes.Remove(box!)) return;
        if (!box!.IsAnswered) TellOfGap(box);
        box.IsAnswered = true;
        box.Node.Active = false;
        box.Node.Destroy();
    }

    public void Clear()
    {
        foreach (var box in boxes.ToArray()) Close(box);
    }

    /// <summary>Behind the one that he sees, and behind those that he has asked for in the same moment.</summary>
    int NextPlace()
    {
        int place = boxes is [{ Node.Active: true }, ..] ? 1 : 0;
        while (place < boxes.Count && boxes[place].AskedIn == Clock.Frame) place++;
        return place;
    }

    /// <summary>A time that runs out is seen over what is asked elsewhere, too.</summary>
    bool IsTurnOf(MessageBox box) => (box.AnswersAt < double.PositiveInfinity || !isAskedElsewhere())
        && ReferenceEquals(boxes.Where(static other => other != null).MinBy(static other => other.AnswersAt), box);

    void Answer(MessageBox box, OnTouchButtonHandler? handler, ButtonScript button, object? args, object? param1, object? param2)
    {
        if (box.IsAnswered) return;
        box.IsAnswered = true;      // first: what the handler opens takes its place
        try { handler?.Invoke(button, args, param1, param2); }
        finally { if (boxes.Contains(box)) Fade(box); }
    }

    void Fade(MessageBox box)
    {
        TellOfGap(box);
        box.Hide(() => Remove(box));
    }

    /// <summary>When a box goes by itself, a click on its button may be on its way: that isn't meant for what lay behind it.</summary>
    static void TellOfGap(MessageBox box)
    {
        if (box.Node.Active) Intent.Uncovered();
    }

    void Appear(MessageBox box)
    {
        var seen = Seen;
        boxes.Remove(box);
        boxes.Insert(0, box);       // first: the other looks at once whether it is its turn
        if (seen is not null && seen != box) Hide(seen);
        box.Node.Active = true;
        Intent.Renewed(box.Node);
        OpenLists.CloseBeside(box.Node);
    }

    void Hide(MessageBox box)
    {
        box.Node.Active = false;
        Game.Instance.StartRoutine(AwaitTurn(box));
    }

    IEnumerator AwaitTurn(MessageBox box)
    {
        while (!IsTurnOf(box))
        {
            yield return null;
            if (box == null || box.Node.Active) yield break;
            box.CountDown();
        }
        Appear(box);
    }
}
