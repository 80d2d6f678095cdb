using Engine.UI;

/// <summary>The screen that covers a long load: how far it is, what it does, and a box for what needs the player.</summary>
public abstract class UpdateScreen : Component
{
    [Child("pb")] readonly ProgressBar pb = null!;
    [Child("lblpb")] readonly Label lblPb = null!;
    [Child("lblcontent")] protected readonly Label lblContent = null!;
    [Child("lbldownload")] protected readonly Label lblDownload = null!;
    [Child("window/lblerror")] readonly Label lblError = null!;
    [Child("lblGameVersion")] protected readonly Label lblGameVersion = null!;
    [Child("lblInnerVersion")] protected readonly Label lblInnerVersion = null!;
    [Child("lblResVersion")] protected readonly Label lblResVersion = null!;
    [Child("window/ok/Label")] protected readonly Label lblBtn = null!;
    [Child("window/ok")] protected readonly Button btnOk = null!;
    [Child("window")] readonly Node goWindow = null!;
    [Child("BG")] readonly Picture texture_BG = null!;

    /// <summary>Puts the screen into the interface, driven by a component of that type; none when its file is missing.</summary>
    public static T? Open<T>() where T : UpdateScreen, new()
    {
        if (Resources.Load<Node>("Update/UpdateUI") is not { } template || Node.FindInScenes("MainGame/UIRoot") is not { } root)
            return null;
        var screen = template.Copy(root);
        screen.Name = "UpdateUI";
        return screen.Add<T>();
    }

    /// <summary>
    /// The next screen opens in the same frame, and its scene may take a moment to be drawn for the first time. Meanwhile it stands
    /// before the picture, without words and bars that it would cover.
    /// </summary>
    public static void Close(Node? screen)
    {
        if (screen is null) return;
        foreach (var part in screen.Children)
            if (part.Name != "BG") part.Active = false;
        screen.Destroy();
    }

    protected override void OnStart()
    {
        texture_BG.Texture = Resources.Load<Texture>("Update/BG");
        showWindow(false, "");
        Show(0);
    }

    protected override void OnStep()
    {
        if (UIRoot.Current is { } root) texture_BG.Node.LocalScale = new(root.Cover, root.Cover, 1);
    }

    protected void Show(float part)
    {
        pb.Value = part;
        lblPb.Text = $"{MathF.Ceiling(part * 100):0}%";
    }

    protected void showWindow(bool isShow, string? content)
    {
        goWindow.Active = isShow;
        lblError.Text = isShow ? content ?? "" : "";
    }
}
