/// <summary>A question of the quiz at the bonfire, with its four answers.</summary>
public sealed partial class QuestionPrototype : BasePrototype
{
    public const int rightAnswerIndex = 0;

    static readonly string[] answerColumns = ["aId", "bId", "cId", "dId"];

    int[] answerList = [];

    [Text] public int questionId { get; private set; }

    public string question => GetString(questionId);

    /// <summary>Empty for a key that it doesn't have.</summary>
    public string Answer(int key) => answerList.ElementAtOrDefault(key) is > 0 and var text ? GetString(text) : "";

    protected override void OnLoadData(XmlRow element) => answerList = Array.ConvertAll(answerColumns, column => element.Int(column));
}
