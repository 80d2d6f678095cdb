using Engine.UI;

/// <summary>A kind of page behind a menu entry. Its file is the control that its class is named after, or names with [Control].</summary>
public sealed class MenuPage
{
    readonly Action<TabPages, Toggle, ClickToggleHandler, int, object?[]?> add;

    MenuPage(Action<TabPages, Toggle, ClickToggleHandler, int, object?[]?> add) => this.add = add;

    public static MenuPage Of<T>() where T : CustomUIBase, new() => new((pages, toggle, mayShow, id, parameters) =>
    {
        string control = TabPages.ControlOf<T>();
        if (parameters is null) ((ToggleUIDataManager)pages.Switcher).AddData<T>(control, pages.Node, toggle, mayShow, id);
        else pages.Switcher.AddData<T>(control, pages.Node, toggle, mayShow, id, parameters);
    });

    /// <param name="parameters">What the page's SetUI gets; with none it isn't called.</param>
    public void AddTo(TabPages pages, Toggle toggle, ClickToggleHandler mayShow, int id, object?[]? parameters) =>
        add(pages, toggle, mayShow, id, parameters);
}
