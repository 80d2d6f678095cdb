using System.Reflection;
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
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepOnlyState } },
    };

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
