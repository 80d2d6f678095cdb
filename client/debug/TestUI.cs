/*
 * OnLoad fills both labels with fixed texts and starts to listen; each TestUINotify then writes
 * its content into one label and the module's bossType into the other.
 */
using Engine.UI;

/// <summary>The least screen that shows a notification and a module's data, for trying that way out.</summary>
public sealed class TestUI : BaseUI
{
    [Child("parent/sendButton")] public readonly Button button_SendMessage = null!;
    [Child("parent/playerIDLabel")] readonly Label label_PlayerID = null!;
    [Child("parent/typeLabel")] readonly Label label_Type = null!;

    TestModule? testModule;

    public override void OnLoad()
    {
        Screens.Set2Top(Node);
        this.Listen(nameof(TestUINotify), TestUINotify);
        // Can be null, and TestUINotify then leaves the type label at "1".
        testModule = ModuleManager.Instance.GetModule<TestModule>();
        (label_PlayerID.Text, label_Type.Text) = ("1001", "1");
        base.OnLoad();
    }

    void TestUINotify(Notification notification)
    {
        // Content that is no string, null included, empties the label.
        label_PlayerID.Text = notification.Content as string ?? "";
        if (testModule is not null) label_Type.Text = $"{testModule.bossType}";
    }
}
