/*
 * Compiles small XML screens and checks the nodes they give, the faults they raise and the fields
 * bound to them. Build stores a test's text as screens/Test.xml, and TemplateCompiler asks for it
 * and for styles, parts and controls by path. The compiled text is then parsed by Template and
 * built, so most tests go the whole way from source to nodes. Binding comes after that: Children
 * looks up the paths in Child attributes below a finished screen.
 */
using System.Numerics;
using System.Xml.Linq;
using Engine;
using Engine.UI;

namespace Tests.EngineRoom.Templates;

public class TemplateTests
{
    /// <summary>
    /// Braces in a part take the caller's attribute of that name, or what follows the equals sign
    /// when there is none: kind="hot" gives plate_hot, and the control Cell, which sets only the
    /// face, gives cell_plain. The children element marks where the caller's own nodes go.
    /// </summary>
    readonly Dictionary<string, string> files = new()
    {
        ["parts/styles.xml"] = """
            <styles>
              <colour name="amber" value="#FFC65C" />
              <label width="50" />
              <label style="body" like="any" width="70" />
              <label style="any" colour="amber" width="60" depth="3" />
              <plate style="large" look="Additive" size="200 80" />
            </styles>
            """,
        ["parts/plate.xml"] = """
            <sprite size="100 40" spriteName="{face=plate}_{kind=plain}">
              <HitBox />
              <label name="Caption" if="{text}" text="{text}" colour="{ink}" />
              <node name="inner"><children /></node>
            </sprite>
            """,
        ["parts/loop.xml"] = "<loop />",
        ["controls/Cell.xml"] = """<plate face="cell"><label name="count" /></plate>""",
    };

    public TemplateTests() => Runtime.Start(new Devices());

    /// <summary>
    /// No component, but an entry of a list: each element named marks inside Holder makes one.
    /// </summary>
    sealed class Mark
    {
        [Setting] public Label? Label { get; set; }
        [Setting] public int Number { get; set; }
    }

    /// <summary>
    /// Settings may be fields or properties, and attributes find them whatever their case, as
    /// places does Places.
    /// </summary>
    sealed class Holder : Component
    {
        [Setting] public List<Mark> marks = [];
        [Setting] public Node[] Places = [];
        [Setting] public ScrollView? View { get; set; }
        [Setting] public Vector3 Corner { get; set; }
    }

    /// <summary>
    /// Knows the atlas of each sprite, gives 30 by 20 as the size of any sprite, and knows one
    /// texture. The faults below suggest names from here.
    /// </summary>
    static readonly TemplateArt art = new(
        new Dictionary<string, string> { ["plate_plain"] = "common", ["plate_hot"] = "common", ["cell_plain"] =
            "common", ["wide"] = "main" },
        static _ => new(30, 20), new HashSet<string> { "ruby" });

    Node Build(string text)
    {
        files["screens/Test.xml"] = text;
        // SetLineInfo keeps the line of each element; without it a fault couldn't say where it is.
        // Null means that there is no such file, as with a misspelt part.
        var compiler = new TemplateCompiler(file => files.TryGetValue(file, out string? source)
            ? XElement.Parse(source, LoadOptions.SetLineInfo)
            : null, art);
        return Template.Parse(compiler.Compile("screens/Test.xml").ToString()).Build();
    }

    [Fact]
    public void Parts_take_parameters_settings_styles_and_children()
    {
        var screen = Build("""
            <node>
              <plate name="ok" style="large" kind="hot" text="a\nb" colour="#FF0000" active="false">
                <ScrollView />
                <label name="badge" style="body" depth="9" />
              </plate>
              <use control="Cell" name="cell" at="5 6" />
            </node>
            """);
        Assert.Equal("Test", screen.Name);
        var ok = screen.Find("ok")!;
        var sprite = ok.Get<Sprite>()!;
        // The size comes from the style large and wins over the part's own 100 by 40. The colour
        // has no braces in the part, yet it reaches the part's outer sprite.
        Assert.Equal(("plate_hot", new Vector2(200, 80), CanvasLook.Additive, new Colour(1, 0, 0)),
            (sprite.SpriteName, sprite.Size, sprite.Look, sprite.Colour));
        // A component written inside a part's element joins the part's outer node, while a node
        // such as badge goes to the place of the children element.
        Assert.True(!ok.Active && ok.Get<HitBox>() is not null && ok.Get<ScrollView>() is not null);
        // The source has a backslash and an n, as the raw string leaves them; the label must get a
        // real line break.
        Assert.Equal("a\nb", ok.Find("Caption")!.Get<Label>()!.Text);
        var badge = ok.Find("inner/badge")!.Get<Label>()!;
        // The nearest source wins: depth 9 from the element over 3 from the style any, width 70
        // from body over any's 60 and the plain label's 50. Only the colour comes down from any.
        Assert.Equal((70, 9, "#FFC65CFF"), (badge.Width, badge.Depth, badge.Colour.ToString()));

        var cell = screen.Find("cell")!;
        Assert.Equal(("cell_plain", new Vector3(5, 6, 0)), (cell.Get<Sprite>()!.SpriteName, cell.LocalPosition));
        // No text was given, so the part's condition leaves the caption out.
        Assert.Null(cell.Find("Caption"));
        Assert.NotNull(cell.Find("inner/count"));
        Assert.Equal(Layers.Of("UI"), cell.Find("inner/count")!.Layer);
    }

    [Fact]
    public void Boxes_are_measured_in_the_parent_as_in_a_picture()
    {
        var screen = Build("""
            <node>
              <sprite name="window" box="79 17 1176 716">
                <sprite name="close" box="100%-48 4 44 44" />
                <sprite name="own" spriteName="wide" box="100 50" />
                <node name="group" at="10 0"><label name="right" pivot="Right" box="50% 0 100 20" /></node>
              </sprite>
              <node name="corner" anchor="TopRight"><sprite name="map" box="100%-150 10 140 140" /></node>
            </node>
            """);
        // A box counts from the parent's top left corner with y downwards, a position from the
        // middle with y upwards. Here 79 + 588 = 667 and 17 + 358 = 375, the middle of a screen of
        // 1334 by 750, so the window lies at zero.
        Assert.Equal(new Vector3(0, 0, 0), screen.Find("window")!.LocalPosition);
        // The window is 1176 by 716, so its edges are 588 and 358 from its middle. The box begins
        // 48 before the right edge, and half its width of 44 leads to its own middle.
        Assert.Equal(new Vector3(588 - 48 + 22, 358 - 4 - 22, 0), screen.Find("window/close")!.LocalPosition);
        var own = screen.Find("window/own")!.Get<Sprite>()!;
        // The box names no size, so the sprite's 30 by 20 is taken, and its halves 15 and 10 lead
        // to the middle.
        Assert.Equal((new Vector3(-588 + 100 + 15, 358 - 50 - 10, 0), new Vector2(30, 20), "main"),
            (own.Node.LocalPosition, own.Size, own.Atlas.Name));
        // The group has no size, so the box is measured in the window and the group's own 10 is
        // taken off. The pivot is the right edge: half the width is the window's middle, 0, and
        // 100 more leads there.
        Assert.Equal(new Vector3(100 - 10, 358 - 10, 0), screen.Find("window/group/right")!.LocalPosition);
        // The node sits in the corner itself, so the map's middle is -150 + 70 across and -10 - 70
        // down.
        Assert.Equal(new Vector3(-80, -80, 0), screen.Find("corner/map")!.LocalPosition);
    }

    [Fact]
    public void Settings_refer_to_nodes_and_components_and_copies_to_their_own()
    {
        var screen = Build("""
            <node>
              <label name="a" />
              <panel name="list"><ScrollView /></panel>
              <node name="holder">
                <Holder places="../a, /list" view="../list" corner="1 2 3">
                  <marks label="../a" number="4" />
                  <marks number="5" />
                </Holder>
              </node>
            </node>
            """);
        // The copy goes through the same checks against its own tree, so a reference left pointing
        // into the first screen would fail.
        foreach (var tree in new[] { screen, screen.Copy() })
        {
            var holder = tree.Find("holder")!.Get<Holder>()!;
            // One path starts at the holder's parent, the other at the root of the screen.
            Assert.Equal([tree.Find("a")!, tree.Find("list")!], holder.Places);
            // The path names a node; the type of the setting decides which of its components is
            // taken.
            Assert.Same(tree.Find("list")!.Get<ScrollView>(), holder.View);
            Assert.Equal((2, 5, new Vector3(1, 2, 3)), (holder.marks.Count, holder.marks[1].Number, holder.Corner));
            Assert.Same(tree.Find("a")!.Get<Label>(), holder.marks[0].Label);
        }
    }

    [Theory]
    [InlineData("<label txt='a' />", 3, "label has no \"txt\". Did you mean text?")]
    [InlineData("<label style='bdy' />", 3, "There is no style \"bdy\" for label. There are body, any.")]
    [InlineData("<labell />", 3, "There is no part and no component <labell>. Did you mean Label?")]
    [InlineData("<node>\n<Scrollview /></node>", 4, "There is no component Scrollview. Did you mean ScrollView?")]
    [InlineData("<sprite depth='x1' />", 3, "depth=\"x1\"")]
    [InlineData("<sprite pivot='Middle' />", 3, "Write one of TopLeft")]
    [InlineData("<node><Holder view='../none' /></node>", 3, "view refers to ../none, but there is no none there.")]
    [InlineData("<node><Holder view='..' /></node>", 3, "which has no ScrollView")]
    [InlineData("<sprite spriteName='wid' />", 3, "There is no sprite wid. Did you mean wide?")]
    [InlineData("<picture texture='rubi' />", 3, "There is no texture rubi. Did you mean ruby?")]
    [InlineData("<use control='Nothing' />", 3, "There is no control Nothing.")]
    [InlineData("<loop />", 1, "parts/loop.xml holds itself.")]
    [InlineData("<node>text</node>", 3, "\"text\" stands between elements")]
    public void Mistakes_are_refused_with_file_and_line(string element, int line, string message)
    {
        var fault = Assert.Throws<TemplateException>(() => Build($"<node>\n\n{element}\n</node>"));
        Assert.Equal(line, fault.Line);
        Assert.Contains(message, fault.Message, StringComparison.OrdinalIgnoreCase);
        Assert.Equal(element == "<loop />" ? "parts/loop.xml" : "screens/Test.xml", fault.File);
        // A refused screen must leave no nodes behind in the scene.
        Assert.Empty(Scenes.Roots);
    }

    class Roles
    {
        [Child("window/Title")] public readonly Label title = null!;
        /// <summary>
        /// The number counts from 1, and the array is as long as the run of nodes found: star1 and
        /// star2 give two.
        /// </summary>
        [Child("star{0}")] public readonly Node[] stars = null!;
        /// <summary>
        /// Without a number the path names the parent, and its children that have the component
        /// fill the array. The label between the two sprites is passed over.
        /// </summary>
        [Child("row")] public readonly Sprite[] row = null!;
        [Child("gone", Optional = true)] public readonly Node? gone = null;
    }

    /// <summary>
    /// Adds one role that can't be met to those that can: Title is there, but it is a label and has
    /// no sprite.
    /// </summary>
    sealed class MoreRoles : Roles
    {
        [Child("window/Title")] public readonly Sprite wrong = null!;
    }

    [Fact]
    public void Roles_bind_what_the_file_has_and_name_what_it_lacks()
    {
        // The paths in Roles don't mention View, though everything lies below it, so binding has
        // to look inside that node.
        var screen = Build(
            "<node><node name='View'><node name='window'><label name='Title' /></node><node name='star1' /><node name='star2' />"
            + "<node name='row'><sprite /><label /><sprite /></node></node></node>");
        var roles = new Roles();
        Children.Bind(roles, screen);
        Assert.Equal(("Title", 2, 2, null), (roles.title.Name, roles.stars.Length, roles.row.Length, roles.gone));
        // Works from the type alone, without an object, and must list the one bad role but not the
        // missing optional one.
        Assert.Equal(["MoreRoles.wrong needs \"window/Title\" with a Sprite in Test."], Children.Faults(typeof(MoreRoles), screen));
    }
}
