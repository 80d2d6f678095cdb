/// <summary>The novice gift: a fixed package for one product.</summary>
public sealed class MustBagPrototype : WelcomeOfferPrototype
{
    [Text] public List<int> listTranslateId { get; private set; } = [];

    /// <summary>Its title, two tips and the button's caption.</summary>
    public List<string> GetTranslate() => listTranslateId.ConvertAll(id => GetString(id));

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        listTranslateId = GetPrototypeListInt(element, "translateId", '|');
    }
}
