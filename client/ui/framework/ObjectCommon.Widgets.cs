/*
 * Finds a widget by the name of a descendant, with one method for each type of widget. Each hands
 * its node and name on unchanged to GetChildComponent and only fills in the type, so how the
 * search goes is decided there. Callers have to check the result for null before they use it.
 */
using Engine.UI;

/// <summary>The widgets of named descendants; none when the object or the widget isn't there.</summary>
public static partial class ObjectCommon
{
    public static Label? GetChildUILabel(Node? go, string? name) => GetChildComponent<Label>(go, name);
    public static Sprite? GetChildUISprite(Node? go, string? name) => GetChildComponent<Sprite>(go, name);
    /// <summary>
    /// The method's name doesn't always give the type: UITexture returns a Picture here, and
    /// UIInput below a TextInput.
    /// </summary>
    public static Picture? GetChildUITexture(Node? go, string? name) => GetChildComponent<Picture>(go, name);
    public static Button? GetChildUIButton(Node? go, string? name) => GetChildComponent<Button>(go, name);
    public static Toggle? GetChildUIToggle(Node? go, string? name) => GetChildComponent<Toggle>(go, name);
    public static TextInput? GetChildUIInput(Node? go, string? name) => GetChildComponent<TextInput>(go, name);
    public static Grid? GetChildUIGrid(Node? go, string? name) => GetChildComponent<Grid>(go, name);
    public static Table? GetChildUITable(Node? go, string? name) => GetChildComponent<Table>(go, name);
    public static ScrollView? GetChildUIScrollView(Node? go, string? name) => GetChildComponent<ScrollView>(go, name);
    public static Slider? GetChildUISlider(Node? go, string? name) => GetChildComponent<Slider>(go, name);
    public static ProgressBar? GetChildUIProgressBar(Node? go, string? name) => GetChildComponent<ProgressBar>(go, name);
    public static PopupList? GetChildUIPopupList(Node? go, string? name) => GetChildComponent<PopupList>(go, name);
    public static UIListView? GetChildUIListView(Node? go, string? name) => GetChildComponent<UIListView>(go, name);
}
