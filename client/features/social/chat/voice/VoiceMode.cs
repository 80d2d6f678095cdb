/// <summary>What becomes of a recording.</summary>
public enum VoiceMode { Messages = 1, SpeechToText = 3 }
