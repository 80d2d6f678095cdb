using System.Collections;
using Engine.Sequencer;

/// <summary>One of a crowd in a cut-scene.</summary>
public sealed class CutSceneMutilInfo
{
    [Setting] public Vector3 StartPosition { get; set; }
    [Setting] public Vector3 StartRotation { get; set; }
    [Setting] public int CharacterId { get; set; }

    /// <summary>A note of those who stage the scene.</summary>
    [Setting] public string EditorModelPath { get; set; } = "";
}

/// <summary>Puts NPC models into the crowd's track on its node, up to the first that can't be made.</summary>
public sealed class CutSceneMutil : Component
{
    [Setting] public List<CutSceneMutilInfo> MutilUsers { get; set; } = [];

    List<Node> Actors => Node.Need<MultiActorTrackGroup>().Actors;

    public IEnumerator ReplaceActorAsync()
    {
        Actors.Clear();
        foreach (var user in MutilUsers)
        {
            if (CutSceneInfo.LoadNpc(user.CharacterId, this) is not { } model) yield break;
            CutSceneInfo.Stand(model, user.StartPosition, user.StartRotation);
            Actors.Add(model);
        }
    }

    // For those who stage a scene.

    public int MakeDemoObject(int index)
    {
        foreach (var actor in Actors) actor.DestroyNow();
        Actors.Clear();
        return index;
    }

    public void MakeDemoObjectToRightPosition()
    {
        if (Actors.Count < MutilUsers.Count) LogCtrl.Error($"{Node.Path} needs {MutilUsers.Count} actors.");
        else foreach (var (actor, user) in Actors.Zip(MutilUsers)) CutSceneInfo.Stand(actor, user.StartPosition, user.StartRotation);
    }

    public void MakeStartParam()
    {
        if (Actors is []) LogCtrl.Error($"{Node.Path} has no actors.");
        while (MutilUsers.Count < Actors.Count) MutilUsers.Add(new());
        foreach (var (actor, user) in Actors.Zip(MutilUsers))
            (user.StartPosition, user.StartRotation) = (actor.Position, Rotations.ToAngles(actor.Rotation));
    }
}
