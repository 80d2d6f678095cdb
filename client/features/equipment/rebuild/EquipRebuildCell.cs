/// <summary>An attribute before or after rebuilding: green where it rose, and marked where it can't be better.</summary>
public sealed class EquipRebuildCell : Component
{
    const int atMostLabel = 1207;
    const string risen = "7BE08A";

    public static string AtMost => Game.GetL18NString(atMostLabel);

    public void Init(int attribute, int value, int compared, bool atMost, int place) => Node.Get<ValueLine>()!.Show(
        place, CharacterHelp.GetAttributeName(attribute), atMost ? $"{value} {AtMost}" : $"{value}", value > compared ? risen : null);
}
