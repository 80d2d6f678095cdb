/// <summary>How a picture of the opening story gives way to the next one.</summary>
public enum FirstStoryChangeType { Sand, Story02, Story03, Cut, Story05, Story06, Story07 }
