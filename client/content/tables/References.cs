/// <summary>
/// Says what a row's field names. The builder refuses tables that name what isn't there. The field may hold one value, a list,
/// or pairs, whose keys count; "" and numbers below 1 name nothing.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class ReferenceAttribute : Attribute;

/// <summary>Ids of another table's rows.</summary>
public class RowAttribute(Type rowClass) : ReferenceAttribute
{
    public Type RowClass { get; } = rowClass;
}

/// <summary>Ids of another table's rows.</summary>
public sealed class RowAttribute<T>() : RowAttribute(typeof(T)) where T : BasePrototype;

/// <summary>Ids of texts.</summary>
public sealed class TextAttribute() : RowAttribute(typeof(TranslatePrototype));

/// <summary>Names of assets: sounds, models, effects, screens.</summary>
public class AssetAttribute : ReferenceAttribute;

/// <summary>Paths of models like Role\NPC\guard; the folder tells the package.</summary>
public sealed class ModelAttribute : AssetAttribute;

/// <summary>Names of pictures.</summary>
public sealed class IconAttribute : AssetAttribute;
