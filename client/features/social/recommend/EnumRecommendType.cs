/// <summary>What a list of strangers is: a search's result, or possible friends, apprentices or masters.</summary>
public enum EnumRecommendType { None, FindFriend, Friend, Disciple, Teacher }
