using Engine.UI;

/// <summary>Fills in what the player's own page and that of another both say about who somebody is.</summary>
static class CharacterFacts
{
    public static string None => Lang.Player_Identity_None;

    public static void ShowProfession(Label label, Picture picture, ProfessionChoicePrototype? row)
    {
        if (row is null) return;
        label.Text = row.Name;
        Utilities.SetItemIcon(picture, row.Icon, makePix: false);
    }

    public static void ShowIdentity(Label label, Picture picture, int camp)
    {
        var row = PkModePrototype.Of(camp);
        (label.Text, picture.Node.Active) = (row?.Name ?? None, row is not null);
        if (row is not null) Utilities.SetItemIcon(picture, row.Icon, makePix: false);
    }
}
