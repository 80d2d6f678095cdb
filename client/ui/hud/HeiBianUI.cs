using Engine.UI;

/// <summary>Holds the four black bars in a screen's corners, for whoever wants to reach them.</summary>
public sealed class HeiBianUI : Component
{
    [Setting] public Picture? tex_UPR, tex_UPL, tex_DownR, tex_DownL;
}
