/// <summary>The reward for as many login days as its id says. Some are prizes, which the page shows as models.</summary>
public sealed partial class CumulativeLoginPrototype : RegisterPrototype
{
    const int showcase = 2;

    public bool IsShowcase { get; private set; }

    /// <summary>For <see cref="GiftManager.TryGetCumulativeModel"/>.</summary>
    public string modelId { get; private set; } = "";

    /// <summary>Place, angles and scale. Wings have three of each: the left one's, the right one's, and their stand's.</summary>
    public Vector3[] tranSformP { get; private set; } = [];
    public Vector3[] tranSformR { get; private set; } = [];
    public Vector3[] tranSformS { get; private set; } = [];

    /// <summary>The move that shows off a costume, for each sex.</summary>
    [Column("Actlevel")] public string[] Actlevel { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        IsShowcase = element.Int("type") == showcase;
        (tranSformP, tranSformR, tranSformS) = (Vectors("tranSformP"), Vectors("tranSformR"), Vectors("tranSformS"));

        Vector3[] Vectors(string column) => Array.ConvertAll(element.Texts(column, XmlUtil.Bar),
            text => XmlUtil.ParseString<float>(text, XmlUtil.Commas) switch
        {
            [var x, var y, var z] => new Vector3(x, y, z),
            [var x, var y] => new Vector3(x, y, 0),
            _ => throw new FormatException($"\"{text}\" in {column} is no vector."),
        });
    }
}
