/// <summary>A label on the picture of a scene's map.</summary>
public sealed partial class NpcListPrototype : BasePrototype
{
    /// <summary>The picture that it stands on.</summary>
    [Column("sceneId")] public string MapPic { get; private set; } = "";

    /// <summary>Whom a click walks to; 0 walks to the label's place.</summary>
    [Row<NPCPrototype>] public int NpcId { get; private set; }

    public string name1 { get; private set; } = "";

    /// <summary>From the middle of the picture, as it is shown.</summary>
    public Vector3 pos { get; private set; }

    /// <summary>The boss whose time to rise again it shows; 0 for none.</summary>
    [Column("bossHome")] public int boosHome { get; private set; }

    public string TotalName => Name + name1;

    protected override void OnLoadData(XmlRow element)
    {
        Name = "";      // only a translated name counts
        if (element.Floats("pos", [',']) is [var x, var y, var z]) pos = new(x, y, z);
        else LogCtrl.Error("NpcListPrototype表pos字段格式不对");
    }
}
