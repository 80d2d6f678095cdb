using System.Globalization;
using System.Xml.Linq;

/// <summary>From which quality on an object is shown: LOD1 from the second, LOD2 from the third, the others always.</summary>
public enum DynamicLoadLodLevel { None, LOD0, LOD1, LOD2 }

/// <summary>One entry in the description of a streamed cell: which object stands where.</summary>
public sealed class DynamicLoadXMLData
{
    /// <summary>A path below the scene's root.</summary>
    public string parentName { get; private set; } = "";

    public string prefabName { get; private set; } = "";
    public Vector3 position { get; private set; }
    public Vector3 rotation { get; private set; }
    public Vector3 scale { get; private set; }

    /// <summary>Part of the format; the light of these scenes isn't baked.</summary>
    public int lightMapIndex { get; private set; } = -1;
    public Vector4 lightMapScaleOffset { get; private set; }

    /// <summary>Empty for the scene's own package.</summary>
    public string assetBundleName { get; private set; } = "";

    public DynamicLoadLodLevel lodLevel { get; private set; }
    public int layer { get; private set; }

    /// <summary>Throws a <see cref="FormatException"/> for a missing name or a malformed whole number.</summary>
    public void Load(XElement node)
    {
        parentName = Needed("parentName");
        prefabName = Needed("name");
        position = Numbers("position", 3).AsVector3();
        rotation = Numbers("rotation", 3).AsVector3();
        scale = Numbers("scale", 3).AsVector3();
        lightMapIndex = Whole("lightmapIndex");
        lightMapScaleOffset = Numbers("lightmapScaleOffset", 4);
        assetBundleName = Text("assetBundleName");
        lodLevel = (DynamicLoadLodLevel)Whole("lod");
        layer = Whole("layer");

        string Text(string name) => (string?)node.Attribute(name) ?? "";
        string Needed(string name) => (string?)node.Attribute(name) ?? throw new FormatException($"An entry has no {name}.");
        int Whole(string name) => Text(name) is { Length: > 0 } text ? int.Parse(text, CultureInfo.InvariantCulture) : 0;

        Vector4 Numbers(string name, int count)
        {
            var numbers = Vector4.Zero;
            string[] parts = Text(name).Split(XmlUtil.Commas);
            for (int i = 0; i < count && parts.Length == count; i++)
                if (float.TryParse(parts[i], CultureInfo.InvariantCulture, out float number)) numbers[i] = number;
            return numbers;
        }
    }
}
