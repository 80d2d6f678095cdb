/// <summary>The prize of a player's first recharge, and how it is put on show.</summary>
public sealed partial class FirstChargePrototype : WelcomeOfferPrototype
{
    /// <summary>"1,his fashion,her fashion", "2,wings" or "3,mount".</summary>
    public string modelId { get; private set; } = "";

    [Icon] public string Preview { get; private set; } = "";

    /// <summary>The move of a figure in a fashion.</summary>
    [Column("Actlevel")] public string Actlevel { get; private set; } = "";

    public string power { get; private set; } = "";
    public Vector3 tranSformP { get; private set; }
    public Vector3 tranSformR { get; private set; }

    /// <summary>One for each reward's icon; 0 for none.</summary>
    [Row<ParticelPrototype>] public int[] effect { get; private set; } = [];

    /// <summary>
    /// An index beyond the list gives 0, no effect, so a row may name fewer effects than it has
    /// rewards.
    /// </summary>
    public int GetEffectId(int index) => effect.ElementAtOrDefault(index);

    /// <summary>
    /// Reads the kind and the id out of modelId. "1,101,102" gives a fashion with id 101 for sex 0
    /// and 102 for any other; "2,55" gives wings with id 55 for both. False means that there is no
    /// model to load, although kind may already be set.
    /// </summary>
    public bool TryGetCumulativeModel(int sex, out EnumSystemOpen kind, out int id)
    {
        string[] pieces = modelId.Split(',');
        (kind, id) = (default, -1);
        if (!int.TryParse(pieces[0], out int number))
        {
            LogCtrl.Error($"{pieces[0]}  GetCumulativeData {modelId}");
            return false;
        }
        kind = number switch
        {
            1 => EnumSystemOpen.Apperance_fashion,
            2 => EnumSystemOpen.Apperance_wing,
            3 => EnumSystemOpen.Apperance_ride,
            _ => (EnumSystemOpen)number,
        };
        // Only fashions have an id for each sex; other kinds take the second piece. A bare "1" has
        // none, and the empty text then ends in an error and false.
        string piece = pieces.ElementAtOrDefault(number == 1 && sex != 0 ? 2 : 1) ?? "";
        if (int.TryParse(piece, out int read)) id = read;
        else LogCtrl.Error((piece == "" ? " TryParse IsNullOrEmpty " : " Try Parse Error ") + piece);
        // The id is still -1 if its piece couldn't be read.
        return id >= 0;
    }

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        (tranSformP, tranSformR) = (GetVector3(element, "tranSformP", ','), GetVector3(element, "tranSformR", ','));
        // Empty pieces count as 0 instead of being dropped, which keeps effects and rewards in
        // step: "12||7" gives 12, 0 and 7.
        effect = RewardShine.ReadEffects(element);
    }
}
