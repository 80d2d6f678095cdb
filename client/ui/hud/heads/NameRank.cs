/// <summary>Whose name stays where it is when many meet; the later ones make way.</summary>
public enum NameRank { First, Friends, Mates, Fellows, Folk, Foes, Strangers, Things, Pets }
