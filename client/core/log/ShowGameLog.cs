/*
 * Puts a button on the screen whose click flips the game log and both LogCtrl switches together,
 * and whose caption is rewritten from the log's own Enabled after each click.
 */
using Engine.UI;

namespace GameLog;

/// <summary>The button in the lower left corner with which testers switch the log, and its view, on and off.</summary>
public sealed class ShowGameLog : Component
{
    /// <summary>Above all screens.</summary>
    internal const int Depth = 100_000;

    [Setting] public InGameLog? script_GameLog;

    Label? caption;

    protected override void OnStart()
    {
        // Without a log no button is made; caption then stays null, which Show checks for.
        if (script_GameLog == null) return;
        caption = Make();
        Refresh();
    }

    protected override void OnEnabled() => Show(true);

    protected override void OnDisabled() => Show(false);

    void Show(bool on)
    {
        // The caption sits on a child node, so its parent, the button, is what has to be switched.
        if (caption != null) caption!.Node.Parent!.Active = on;
    }

    void Toggle(Node button)
    {
        // Assigns from right to left: the log's flipped state goes to both switches, even if they
        // differed before.
        LogCtrl.IsDebug = LogCtrl.IsWriteConsole = script_GameLog!.Enabled = !script_GameLog.Enabled;
        Refresh();
    }

    void Refresh() => caption!.Text = "系统Log" + (script_GameLog!.Enabled ? " [开]" : " [关]");

    Label Make()
    {
        var button = new Node("ShowGameLog", UIRoot.Current!.Node) { Layer = GameLayer.UI };
        button.Add<Panel>().Depth = Depth + 1;
        var back = button.Add<Solid>();
        (back.Size, back.Pivot, back.Colour) = (new(120, 50), Pivot.BottomLeft, new(.15f, .15f, .15f, .85f));
        button.Add<Anchor>().Side = Pivot.BottomLeft;
        button.Add<HitBox>();
        ClickListener.On(button).Clicked += Toggle;
        return new Node("Caption", button) { Layer = GameLayer.UI, LocalPosition = new(60, 25, 0) }.Add<Label>();
    }
}
