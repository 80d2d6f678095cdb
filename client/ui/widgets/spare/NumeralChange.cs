/*
 * Counts in a label from one number to another, started by StartPlayChangeAni and carried on by
 * OnStep in real time after a short pause. A fight power change also shows the difference beside
 * the number and ends with a fade. isStartEffect holds from the start until the target is reached,
 * not during that fade. The callback goes out through Finish: after the fade, on disabling, or at
 * once on an inactive node.
 */
using Engine.UI;

/// <summary>Counts from one number to another. A change of the fight power also shows the difference, and fades afterwards.</summary>
public sealed class NumeralChange : Component
{
    const float StillSeconds = .5f, FadeSeconds = .3f;

    [Setting] public Label? label_FightPower;
    [Setting] public Label? label_UpFightPower;
    [Setting] public Label? lable_DownFightPower;
    [Setting] public Sprite? sprite_UpFightPower;
    [Setting] public Sprite? sprote_DownFightPower;

    /// <summary>The difference, which stands behind the number.</summary>
    [Setting] public Node? trans_Change;

    /// <summary>All of it, which stays in the middle however long the number is.</summary>
    [Setting] public Node? trans_All;

    /// <summary>Seconds that the counting takes.</summary>
    [Setting] public float time = 1;

    int srcFightPower, tarGetFightPower;
    Vector3 srcAllPos, srcFightPowerPos;
    float srcWidth, runningTime;
    bool isStartEffect;
    NumeralChangeType curNumeralChangeType;
    Action? twFinish;

    /// <param name="fucFinishi">Called once, when the number has gone or is taken away.</param>
    public void StartPlayChangeAni(int srcPower, int curPower, Action? fucFinishi, NumeralChangeType changeType)
    {
        srcFightPower = srcPower;
        tarGetFightPower = curPower;
        twFinish = fucFinishi;
        curNumeralChangeType = changeType;
        ShowNumber(srcPower);
        if (changeType == NumeralChangeType.NumeralChange_FightValue) ShowDifference();
        if (!Node.ActiveInTree)
        {
            // No count starts on an inactive node, so a fight power change reports its end here;
            // other types keep the callback until OnDisabled.
            if (changeType == NumeralChangeType.NumeralChange_FightValue) Finish();
            return;
        }
        // A count under way keeps its clock and only takes the new numbers: called halfway with 0
        // and 100, it goes on from about 50.
        if (isStartEffect) return;
        (isStartEffect, runningTime) = (true, -StillSeconds);
        if (changeType != NumeralChangeType.NumeralChange_FightValue) return;
        // The previous count may still be fading or have left the node at alpha 0, which would
        // hide this one.
        Node.Get<TweenAlpha>()?.Stop();
        if (Node.Get<Visual>() is { } faded) faded.Alpha = 1;
    }

    protected override void OnWake()
    {
        // LayOut starts from these resting values each time, so its shifts don't add up.
        if (trans_All is not null) (srcAllPos, srcWidth) = (trans_All.LocalPosition, Bounds.Of(trans_All).Size.X);
        if (trans_Change is not null) srcFightPowerPos = trans_Change.LocalPosition;
    }

    protected override void OnStep()
    {
        if (!isStartEffect) return;
        runningTime += Clock.RealDelta;
        if (runningTime < 0) return;
        float percentage = Math.Min(runningTime / time, 1);
        // The double keeps the difference from overflowing int, and the cast drops the fraction:
        // from 100 to 205 at .5 gives 152.
        ShowNumber((int)(srcFightPower + ((double)tarGetFightPower - srcFightPower) * percentage));
        if (percentage < 1) return;
        isStartEffect = false;
        if (curNumeralChangeType == NumeralChangeType.NumeralChange_FightValue)
            TweenAlpha.Begin(Node, FadeSeconds, 0).SetFinished(_ => Finish());
    }

    protected override void OnDisabled()
    {
        isStartEffect = false;
        Finish();
    }

    void Finish()
    {
        // Cleared before the call, so that it runs once and a callback that starts another count
        // doesn't lose the new one.
        var finish = twFinish;
        twFinish = null;
        finish?.Invoke();
    }

    void ShowNumber(int number)
    {
        if (label_FightPower is not null) label_FightPower.Text = $"{number}";
        if (curNumeralChangeType == NumeralChangeType.NumeralChange_FightValue) LayOut();
    }

    void ShowDifference()
    {
        bool rises = srcFightPower < tarGetFightPower;
        string difference = $"{Math.Abs((long)tarGetFightPower - srcFightPower)}";
        foreach (var label in new[] { label_UpFightPower, lable_DownFightPower }) if (label is not null) label.Text = difference;
        Utilities.SetActive(label_UpFightPower, rises);
        Utilities.SetActive(sprite_UpFightPower, rises);
        Utilities.SetActive(lable_DownFightPower, !rises);
        Utilities.SetActive(sprote_DownFightPower, !rises);
        LayOut();
    }

    void LayOut()
    {
        if (trans_Change is not null && label_FightPower is not null)
            trans_Change.LocalPosition = srcFightPowerPos with { X = srcFightPowerPos.X + label_FightPower.PrintedSize.X + 1 };
        // Half the growth goes to the left: 100 wide at waking and 140 now moves it by 20. The
        // difference is placed first because it can widen these bounds.
        if (trans_All is not null)
            trans_All.LocalPosition = srcAllPos with { X = srcAllPos.X - (Bounds.Of(trans_All).Size.X - srcWidth) / 2 };
    }
}
