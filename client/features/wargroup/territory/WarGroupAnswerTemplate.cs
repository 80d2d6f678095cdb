/*
 * Shows one answer of the quiz and reveals its result once the right answer is announced. Refresh
 * stores the answer's key and clears both marks, SetSelect shows or hides the choice, and the
 * notification then compares the stored key with the right one.
 */
using Engine.UI;

/// <summary>One answer of the quiz; at the end it shows whether it was right.</summary>
public sealed class WarGroupAnswerTemplate : Component
{
    [Child("answerLabel")] readonly Label answerLabel = null!;
    [Child("select")] readonly Node select = null!;
    [Child("right")] readonly Node right = null!;
    [Child("wrong")] readonly Node wrong = null!;

    /// <summary>
    /// The answer's key in the question's row, not its place in the grid; the comparison with the
    /// right answer needs the key.
    /// </summary>
    int answerId;

    public void Refresh(string text, int id)
    {
        answerLabel.Text = text;
        answerId = id;
        right.Active = false;
        wrong.Active = false;
    }

    public void SetSelect(bool state) => select.Active = state;

    protected override void OnWake() => this.Listen(NotificationNames.WARGROUP_REFRESH_RIGHT_ANSWER, NotifyAnswer);

    void NotifyAnswer()
    {
        bool isRight = answerId == QuestionPrototype.rightAnswerIndex;
        // A chosen answer is marked right or wrong, with an effect. One that wasn't chosen only
        // lights up if it was right, so a wrong one left alone stays unmarked.
        if (select.Active) SetResult(isRight);
        else right.Active = isRight;
    }

    void SetResult(bool isRight)
    {
        (right.Active, wrong.Active) = (isRight, !isRight);
        if (isRight) UIParticleController.PlaySetting(right, SystemPrototype.AnswerRightEffect);
        else UIParticleController.PlaySetting(wrong, SystemPrototype.AnswerWrongEffect);
    }
}
