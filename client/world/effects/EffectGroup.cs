/// <summary>Effects on a figure that come and go together: those of its weapon, its wings, its mount, a skill.</summary>
public sealed class EffectGroup
{
    readonly List<(int Effect, long AttachId)> effects = [];

    public bool IsEmpty => effects.Count == 0;

    public void Add(CharacterEntity entity, ReadOnlySpan<int> effectIds, Vector3 facing = default)
    {
        var manager = ParticelAttachManager.Instance;
        foreach (int id in effectIds)
            if (id > 0) effects.Add((id, manager.AddAttachFxByEffectID(id, entity.entityId, null, 0, 0, entity.position, facing)));
    }

    public void Replace(CharacterEntity entity, ReadOnlySpan<int> effectIds)
    {
        Clear();
        Add(entity, effectIds);
    }

    /// <summary>Asks again for those that were refused because the figure was hidden, or because there were too many.</summary>
    public void AddRefused(CharacterEntity entity)
    {
        for (int i = 0; i < effects.Count; i++)
            if (effects[i] is (var id, 0)) effects[i] = (id, entity.AddEffect(id));
    }

    public void Show(bool show)
    {
        foreach (var (_, attachId) in effects) ParticelAttachManager.Instance.ShowAttachedFxById(attachId, show);
    }

    public void Clear()
    {
        foreach (var (_, attachId) in effects) ParticelAttachManager.Instance.DestoryAttachedFx(attachId);
        effects.Clear();
    }
}
