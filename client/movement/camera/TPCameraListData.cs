/// <summary>The views that the camera knows by name.</summary>
public sealed class TPCameraListData : Component
{
    [Setting] public List<TPCameraState> tpCameraStates { get; set; } = [new() { Name = "Default" }];

    /// <summary>The first one stands in for a name that isn't there.</summary>
    public TPCameraState Find(string name) => tpCameraStates.Find(state => state.Name == name) ?? tpCameraStates[0];
}
