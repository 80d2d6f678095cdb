using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Server;

/// <summary>How documents are written: public fields and properties that hold something, not those that are worked out.</summary>
static class DocumentJson
{
    const BindingFlags hidden = BindingFlags.Instance | BindingFlags.NonPublic;

    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepOnlyState, KeepUnknown } },
    };

    /// <summary>By the object that they were read for.</summary>
    static readonly ConditionalWeakTable<object, Dictionary<string, JsonElement>> unknown = [];

    /// <summary>What a newer version of the game has written stays, although this one knows nothing of it.</summary>
    static void KeepUnknown(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || type.Type.IsValueType) return;
        var rest = type.CreateJsonPropertyInfo(typeof(Dictionary<string, JsonElement>), "unknown members");
        rest.IsExtensionData = true;
        rest.Get = static owner => unknown.TryGetValue(owner, out var members) ? members : null;
        rest.Set = static (owner, members) => unknown.AddOrUpdate(owner, (Dictionary<string, JsonElement>)members!);
        type.Properties.Add(rest);
    }

    static void KeepOnlyState(JsonTypeInfo type)
    {
        foreach (var member in type.Properties.Where(member => member.Set is null && member.AssociatedParameter is null).ToArray())
        {
            if (HoldsSomething(member.AttributeProvider)) member.ObjectCreationHandling = JsonObjectCreationHandling.Populate;
            else type.Properties.Remove(member);
        }
    }

    static bool HoldsSomething(ICustomAttributeProvider? member) => member is not PropertyInfo property
        || property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", hidden) is not null;
}
