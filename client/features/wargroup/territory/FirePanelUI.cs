/*
 * Runs the bonfire's panel from the times and counts in WarGroupManager. OnUpdate redraws about
 * once a second and then checks for robbers; the refresh notice redraws at once. RefreshDatiTime
 * follows the quiz through its stages: before the start, taking answers, closed, and answer
 * revealed, which it announces by a notification. The fold toggle alone governs whether the sheet
 * is seen, whether the player or KeepClearOfRobbers sets it.
 */
using Engine.UI;
using static LangStringDefine;

/// <summary>Shows how the bonfire burns, and leads to its wine and its quiz. It also says when a question's answer is revealed.</summary>
public sealed class FirePanelUI : BaseUI
{
    /// <summary>So many milliseconds before its end a question takes no more answers.</summary>
    public const int Closed = 5000;

    /// <summary>So many milliseconds before its end it shows the right one.</summary>
    const int revealed = 3000;

    const int second = 1000, usualExperience = 100;
    const float castIntervalTime = 1;

    [Child("sheet")] readonly Node sheet = null!;
    [Child("closebtn")] readonly Toggle fold = null!;
    [Child("time")] readonly Label time = null!;
    [Child("beilv")] readonly Label rate = null!;
    [Child("joinNum")] readonly Label joinNum = null!;
    [Child("answerNum")] readonly Label answerNum = null!;
    [Child("bearBtn")] readonly Button drinkBtn = null!;
    [Child("datiBtn")] readonly Button quizBtn = null!;
    [Child("datiCD")] readonly Label quizTime = null!;

    float curTime;
    /// <summary>
    /// The first is true once the current question's answer has been announced. The last remembers
    /// whether the sheet was open when a robber made it fold.
    /// </summary>
    bool sendRefreshAnswer, isBesideRobber, unfoldsAgain;

    /// <summary>
    /// Also false while sheet is still null.
    /// </summary>
    public bool IsUnfolded => sheet is { Active: true };

    static WarGroupManager Group => WarGroupManager.Instance;
    /// <summary>
    /// In milliseconds; zero or less once the quiz has begun.
    /// </summary>
    static long UntilQuiz => Group.AskQuestionStartTime - TimeManager.GetTimeStamp();

    public override void OnLoad()
    {
        fold.Changed += folded => sheet.Active = !folded.Value;
        drinkBtn.OnClick(Drink);
        quizBtn.OnClick(OpenQuiz);
        this.Follow(Refresh, NotificationNames.WARGROUP_REFRESH_FIREUI);
    }

    public override void OnUpdate(float deltaTime)
    {
        if ((curTime += deltaTime) < castIntervalTime) return;
        curTime = 0;
        Refresh();
        KeepClearOfRobbers();
    }

    /// <summary>The sheet would cover whom he has come for, and so folds until he has gone.</summary>
    void KeepClearOfRobbers()
    {
        // Being beside a robber starts this state, and a fight keeps it going after the player has
        // moved off, so the sheet doesn't open in mid-fight.
        bool isBeside = WarGroupExitLand.IsBesideRobber || isBesideRobber && EntityManager.User is { IsEnterFight: true };
        if (isBeside == isBesideRobber) return;
        isBesideRobber = isBeside;
        // The right side is evaluated first, so unfoldsAgain gets the state before folding. A
        // sheet that the player had folded himself stays folded afterwards.
        if (isBeside) (unfoldsAgain, fold.Value) = (!fold.Value, true);
        else if (unfoldsAgain) fold.Value = false;
    }

    void Refresh()
    {
        // Stops at zero when the end has passed. The rate below adds the bonus to the usual 100,
        // so a bonus of 50 reads 150%.
        time.Text = Utilities.GetTimeColddownString(Math.Max(0, Group.expEndTime - TimeManager.GetTimeStamp()));
        (rate.Text, joinNum.Text, answerNum.Text) =
            ($"{Group.fireAddOdds + usualExperience}%", $"{Group.firDrinkNum}", $"{Group.answerRightNum}");
        RefreshDatiTime();
    }

    void RefreshDatiTime()
    {
        // The countdown runs to the close of answers, not to the question's end: with 12400 left
        // it shows (12400 - 5000) / 1000 = 7. From 4999 down to 3000 no branch applies and the
        // label keeps its last text.
        long left = Group.AskQuestionEndTime - TimeManager.GetTimeStamp();
        if (UntilQuiz > 0) quizTime.Text = Lang.WARGROUP_DATI_START_TIME.With(UntilQuiz / second);
        else if (Group.QuestionId < 1) quizTime.Text = "";
        else if (left >= Closed)
            (sendRefreshAnswer, quizTime.Text) = (false, Lang.WARGROUP_DATI_SINGLE_ENDTIME.With((left - Closed) / second));
        else if (left < revealed && !sendRefreshAnswer)
        {
            // Set before sending, so that a Refresh caused by the notification doesn't send it
            // again. It is cleared when a later question has 5000 or more left.
            sendRefreshAnswer = true;
            MessageController.Instance.SendNotification(NotificationNames.WARGROUP_REFRESH_RIGHT_ANSWER);
        }
    }

    static void Drink()
    {
        // The player's own drink is tested before the shared limit, so he gets the first message
        // when both apply. Otherwise the request is handed to the question that names the cost.
        if (Group.fireDrinkState) MessageTipsManager.ShowMessage(WARGROUP_DRINKED);
        else if (Group.fireDrinkFull) MessageTipsManager.ShowMessage(WARGROUP_ALL_DRINKED);
        else
        {
            int cost = SystemPrototype.GetIntParam(SystemPrototype.WarGroupDrinkCost);
            Question.Ask(Lang.WARGROUP_DRINK_CONFIRM.With(cost), WarGroupModule.SendExpDrink);
        }
    }

    static void OpenQuiz()
    {
        // Uses the same tests as the countdown label, so button and label agree on whether the
        // quiz is yet to start or over.
        if (UntilQuiz > 0) MessageTipsManager.ShowMessage(WARGROUP_BEGIN_DATI, UntilQuiz / second);
        else if (Group.QuestionId < 1) MessageTipsManager.ShowMessage(QuizIsOver);
        else
        {
            // Cleared before the panel opens, so that whatever runs on opening already finds it
            // false.
            Group.hasLeftQuiz = false;
            Screens.OpenUI(EnumUIType.WarGroupAskQuestionPanel);
        }
    }
}
