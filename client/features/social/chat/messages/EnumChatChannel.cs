/// <summary>Who hears a chat line. The gang is the war group.</summary>
public enum EnumChatChannel { System = 1, World, Current, Team, Gang, Identity, Private, War, Event, MakeTeam }
