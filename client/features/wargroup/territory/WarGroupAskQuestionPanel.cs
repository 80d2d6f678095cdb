using Engine.UI;

/// <summary>The quiz's question, and its answers to choose from.</summary>
public sealed class WarGroupAskQuestionPanel : WindowUI
{
    const float besideChat = 724;

    static readonly string[] letters = ["A: ", "B: ", "C: ", "D: "];

    [Child("Title")] readonly Label number = null!;
    [Child("question")] readonly Label question = null!;
    [Child("answerGrid")] readonly Grid answerGrid = null!;

    protected override Backdrop Backdrop => Backdrop.None;

    static WarGroupManager Group => WarGroupManager.Instance;

    public override void OnLoad()
    {
        RefreshPos(isChatOpen: Screens.GetUIObject(EnumUIType.ChatUI) is not null);
        // It comes unasked: a click that is meant for the map, say, mustn't become an answer.
        foreach (var open in Screens.OpenScreens.Where(open => open.UI is WindowUI { IsModal: true }).ToList()) Screens.Set2Top(open.UIObj);
        this.Listen(NotificationNames.CHAT_MAINUI_ENABLE, chatIsShut => RefreshPos(isChatOpen: chatIsShut.Content is false));
        Refresh();
    }

    public void Refresh()
    {
        if (number is null) return;     // it is still loading, and refreshes itself then
        number.Text = Lang.WARGROUP_DATI_INDEX.With(Group.QuestionIndex);
        if (QuestionPrototype.Of(Group.QuestionId) is not { } row)
        {
            Close();
            return;
        }
        if (Group.answerList is []) return;
        if (question.Text != row.question) Intent.Renewed(Node);      // a late click isn't meant for the next question
        question.Text = row.question;
        answerGrid.Show(Group.answerList.Index(), (WarGroupAnswerTemplate view, (int Position, int Key) answer) =>
        {
            view.Refresh(letters.ElementAtOrDefault(answer.Position) + row.Answer(answer.Key), answer.Key);
            view.SetSelect(Group.selectQuesId == row.PrototypeId && Group.selectAnswerId == answer.Position);
            view.Node.OnClick(() => OnAnswerClicked(view, answer.Position));
        });
    }

    protected override void OnCloseClicked()
    {
        Group.hasLeftQuiz = true;
        Close();
    }

    void RefreshPos(bool isChatOpen) => Node.LocalPosition = new(isChatOpen ? besideChat : 0, 0, 0);

    /// <summary>Every click is sent; only the first is marked, and only the first counts.</summary>
    static void OnAnswerClicked(WarGroupAnswerTemplate view, int position)
    {
        if (TimeManager.GetTimeStamp() > Group.AskQuestionEndTime - FirePanelUI.Closed) return;
        if (Group.selectQuesId != Group.QuestionId)
        {
            view.SetSelect(true);
            (Group.selectQuesId, Group.selectAnswerId) = (Group.QuestionId, position);
        }
        var answer = new ChatMessage(EnumChatBodyType.Text) { Channel = EnumChatChannel.Gang, Content = $"{position}" };
        WarGroupModule.SendWarGroupAnswer(answer.ToString());
    }
}
