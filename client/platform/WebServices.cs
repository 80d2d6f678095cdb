using System.Text.Json;

/// <summary>Where the web services of each server environment begin; operators write theirs into web-services.json.</summary>
public static class WebServices
{
    static readonly Dictionary<EnumServerType, string> addresses =
        JsonSerializer.Deserialize<Dictionary<EnumServerType, string>>(
            typeof(WebServices).Assembly.GetManifestResourceStream("web-services.json")!)!;

    /// <summary>
    /// An environment without services of its own has those of the company's test environment; empty when there are none either.
    /// </summary>
    public static string AddressOf(EnumServerType environment) =>
        addresses.GetValueOrDefault(environment) ?? addresses.GetValueOrDefault(EnumServerType.Test_CompanyInternal, "");
}
