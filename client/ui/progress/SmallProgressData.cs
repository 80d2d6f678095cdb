/// <summary>What the screen of a progress shows.</summary>
public class SmallProgressData(string name = "", string icon = "", string desc = "")
{
    public string Name { get; set; } = name;
    public string Icon { get; set; } = icon;
    public string Desc { get; set; } = desc;
}
