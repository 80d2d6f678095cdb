/// <summary>The rows of a head plate, from the lowest up.</summary>
public enum EnumHeadType { Name, WarGroup, MasterName, Title, Glory, TitlePartcle, Mission, TeamFlag, BossTarget }

/// <summary>What a row of a head plate shows.</summary>
public interface IHeadable
{
    EnumHeadType HeadType { get; }

    /// <summary>None until the row has shown something.</summary>
    Node? HeadTransform { get; }

    /// <summary>0 when there is nothing to show.</summary>
    int ItemHeight { get; }

    void InitialParent(Node parent);

    /// <summary>From now on the row is about this one.</summary>
    void Initial(CharacterEntity entity);

    void Refresh();

    /// <summary>The player at this computer fights with whom the plate belongs to; or does so no longer.</summary>
    void InBattle();

    void OutBattle();
}
