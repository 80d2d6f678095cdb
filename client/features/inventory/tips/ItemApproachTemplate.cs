/*
 * Fills one row of the list with a function's icon and name; ItemApproachInfo supplies it and
 * handles the click.
 */
using Engine.UI;

/// <summary>One function that brings an item.</summary>
public sealed class ItemApproachTemplate : Component, ICell<SystemOpenLimitPrototype>
{
    [Child("icon")] readonly Sprite _txIcon = null!;
    [Child("name")] readonly Label _lbName = null!;

    public void Show(SystemOpenLimitPrototype config) => (_txIcon.SpriteName, _lbName.Text) = (config.Icon, config.Name);
}
