/// <summary>Shows the login scene at its best, and goes back to the player's quality when the scene ends.</summary>
public sealed class ChangeLoginGraphicSetting : Component
{
    const int level = 2, shaderDetail = 500;

    protected override void OnStart() => (Quality.Level, Quality.ShaderDetail) = (level, shaderDetail);

    protected override void OnDestroyed()
    {
        if (RenderAdapter.CurrentRow() is { } row) RenderAdapter.ApplyEngineQuality(row);
    }
}
