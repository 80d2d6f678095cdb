namespace com.quarn.common.message;

/// <summary>A body that is no message, or a message that can't become a body.</summary>
public sealed class InvalidMessageException(string message) : Exception(message);
