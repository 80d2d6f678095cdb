using System.Xml.Linq;
using Builder;
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>Builds screens and controls from their files, as they are at this moment.</summary>
public static class PageFiles
{
    static readonly string assets = Path.Combine(Pictures.Root(), "assets"), pages = Path.Combine(Pictures.Root(), "tests", "pages");

    static Package? textures;

    /// <summary>Opens the art that the last build packed.</summary>
    public static void OpenArt()
    {
        foreach (string name in new[] { "pkg_atlas_common", "pkg_atlas_main", "pkg_atlas_createplayer" })
            _ = Packed.Open(name).LoadAll<Atlas>().Count();
        textures = Packed.Open("pkg_ui_texture");
        SettingValues.Register(Texture);
    }

    public static IEnumerable<string> Textures => textures?.Entries.Select(static entry => entry.Name) ?? [];

    public static Texture? Texture(string name) => textures?.Load<Texture>(name);

    /// <summary>All screens and controls, like "screens/ShopUI.xml", and the pages that are only here.</summary>
    public static IEnumerable<string> All => new[] { "screens", "controls", "Resources" }.SelectMany(Under)
        .Where(f => !f.StartsWith("Resources/") || f.EndsWith("UI.xml")).Concat(FilesIn(pages).Select(f => "pages/" + f));

    /// <summary>When anything that screens are made of was last saved.</summary>
    public static DateTime LastSaved => new[] { "screens", "controls", "Resources", "parts" }.Select(f => Path.Combine(assets, f))
        .Append(pages)
        .SelectMany(folder => FilesIn(folder).Select(f => File.GetLastWriteTimeUtc(Path.Combine(folder, f)))).Max();

    /// <summary>Builds the screen or control of that name below a node, and fills it if there is a page for it.</summary>
    public static Node Build(string name, Node parent)
    {
        string file = All.FirstOrDefault(f => Path.GetFileNameWithoutExtension(f) == name)
            ?? throw new TemplateException(name, 0, "There is no such screen or control.");
        var node = Compile(file).Build(parent);
        if (typeof(Page).Assembly.GetType($"{typeof(Page).Namespace}.{name}") is { } type && Activator.CreateInstance(type) is Page page)
            page.Fill(node);
        return node;
    }

    /// <param name="content">Stands for the file.</param>
    public static Template Compile(string file, XElement? content = null) =>
        ScreenWords.InChinese(
            Templates.CompilerFor(new Sources(assets).Get(file), name => (name == file ? content : null) ?? Read(name)).Compile(file));

    static XElement? Read(string file)
    {
        string path = Path.Combine(pages, Path.GetFileName(file));
        return file.StartsWith("pages/") && File.Exists(path) ? XDocument.Load(path, LoadOptions.SetLineInfo).Root : null;
    }

    static IEnumerable<string> Under(string folder) => FilesIn(Path.Combine(assets, folder)).Select(f => $"{folder}/{f}");

    static IEnumerable<string> FilesIn(string folder) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/')) : [];
}
