using System.Numerics;
using Engine;

namespace Tests.ClientRoom.World;

/// <summary>A world without a map or a server, with the player at its middle: for tests of figures alone.</summary>
public abstract class FigureWorld : IDisposable
{
    protected const long Me = 1;

    protected FigureWorld() => EntityManager.Instance.CreateUser(Records.Player(Me, Vector3.Zero));

    protected TestGame Game { get; } = TestGame.WithContent();

    protected static ParticelAttachManager Effects => ParticelAttachManager.Instance;

    public void Dispose() => Game.Dispose();

    protected void Seconds(float seconds) => Game.Frames((int)MathF.Round(seconds * 60));

    protected T Loaded<T>(T entity) where T : CharacterEntity
    {
        Game.Until(() => entity.characterInstance?.GetModelObj() != null);
        return entity;
    }

    /// <summary>Loads end in the order in which they began; so when one more has, all have.</summary>
    protected void FinishLoads()
    {
        const long last = 999;
        Loaded(Records.Figure(last, EnumBID.NPC, Records.Guard, default).Enter<NPCEntity>());
        EntityManager.Instance.RemoveCharacter(last);
    }

    /// <summary>The names of all that is drawn of a model: body, weapons, wings.</summary>
    protected static string[] Parts(CharacterInstance model) =>
        [.. model.tran.GetAllBelow<InPoolObject>().Where(part => part.Node.Get<Emitter>() is null).Select(part => part.path).Order()];

    protected static Node Part(CharacterInstance model, string name) =>
        model.tran.GetAllBelow<InPoolObject>().Single(part => part.path == name).Node;

    /// <summary>What a model is seen to do.</summary>
    protected static string Act(CharacterInstance? model) => model!.GetModelObj()!.Get<Animator>()!.State;

    protected static EntityLogicStateType State(CharacterEntity entity) => entity.GetStateBase()!.GetLogicStateType();

    /// <summary>The holders of effects that have something to show.</summary>
    protected static List<ParticleInstance> Shown(string effect) =>
        Node.FindComponents<ParticleInstance>().FindAll(holder => holder.Name == effect && holder.ParticleObj != null);
}
