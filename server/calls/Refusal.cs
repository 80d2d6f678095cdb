using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Server;

/// <summary>Ends a call as if it had never begun, and tells the player why.</summary>
/// <param name="text">A row of the message table that names what is missing, or one of the two below.</param>
public sealed class Refusal(int text, params object[] words) : Exception($"Refused with message {text} {string.Join(", ", words)}")
{
    /// <summary>Shows nothing: he asked twice, or somebody else was first, and sees what came of it.</summary>
    public const int Silent = 0;

    /// <summary>For what no click in the game can ask. One that does all the same fails the test that made it.</summary>
    public const int NoClick = Texts.CantBeDone;

    public int Text => text;

    public static void Require([DoesNotReturnIf(false)] bool condition, int text, params ReadOnlySpan<object> words)
    {
        if (!condition) throw new Refusal(text, words.ToArray());
    }

    /// <summary>The thing, which has to be there.</summary>
    public static T Need<T>([NotNull] T? thing, int text) where T : class => thing ?? throw new Refusal(text);

    internal static GCPushErrorMsg Tip(int text, ReadOnlySpan<object> words)
    {
        const int shown = 1;
        var tip = new GCPushErrorMsg { ErrorCode = text, Type = shown };
        foreach (object word in words) tip.AddParams(Convert.ToString(word, CultureInfo.InvariantCulture)!);
        return tip;
    }

    internal void TellTo(Player player)
    {
        if (text != Silent) player.Tip(text, words);
    }

    /// <summary>For one who has no character in the world yet.</summary>
    internal void TellTo(Session line) =>
        line.Refuse(text, [.. words.Select(word => Convert.ToString(word, CultureInfo.InvariantCulture)!)]);
}
