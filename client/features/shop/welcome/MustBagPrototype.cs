/// <summary>The novice gift: a fixed package for one product.</summary>
public sealed partial class MustBagPrototype : WelcomeOfferPrototype
{
    [Column("translateId"), Text] public List<int> listTranslateId { get; private set; } = [];

    /// <summary>Its title, two tips and the button's caption.</summary>
    public List<string> GetTranslate() => listTranslateId.ConvertAll(id => GetString(id));
}
