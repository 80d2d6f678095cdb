/// <summary>One of the lines on which the current map runs.</summary>
public sealed class LineInfo(int id, SceneInfo scene)
{
    public int ID => id;
    public SceneInfo sceneInfo => scene;

    /// <summary>Counts the lines as they stand in the list, whatever their servers are called.</summary>
    public string LineName { get; set; } = "";
}
