/*
 * Cuts the whole text into tokens in the constructor, then hands them out in order. Comments
 * become no tokens: one that opens a line is gathered for the next token's Above, one behind a
 * token becomes its Beside. The Read methods move on even past a token that they refuse.
 */
using System.Text.RegularExpressions;

namespace Generator;

/// <summary>A schema's text as words, numbers and signs, with the comments beside them.</summary>
sealed class Tokens
{
    /// <summary>
    /// \G makes each match begin where the last one ended, so nothing is skipped. The lone dot
    /// comes last and takes any other sign as a token, which leaves it to the reader to refuse it.
    /// </summary>
    static readonly Regex pattern =
        new(@"\G(?:(?<space>[ \t\r]+)|(?<line>\n)|//(?<comment>[^\n]*)|(?<token>[A-Za-z_][\w.]*|\d+|""[^""\n]*""|.))");

    readonly List<Token> tokens = [];
    readonly Place end;
    int next;

    public Tokens(string path, string text)
    {
        int line = 1, lineStart = 0;
        bool empty = true;
        string above = "";
        for (var match = pattern.Match(text); match.Success && match.Length > 0; match = match.NextMatch())
        {
            // True until the current line has a token; this decides whether a comment belongs
            // above or beside.
            bool first = tokens.Count == 0 || tokens[tokens.Count - 1].Place.Line < line;
            if (match.Groups["space"].Success) continue;
            if (match.Groups["comment"] is { Success: true, Value: var comment })
            {
                if (first) above = (above + " " + comment.Trim()).Trim();
                else tokens[tokens.Count - 1].Beside = comment.Trim();
            }
            else if (match.Groups["token"].Success)
            {
                // Columns count from 1: in "\n  message" the line starts at index 1 and the word
                // at 3, which gives column 3.
                tokens.Add(new(match.Value, above, new(path, line, match.Index - lineStart + 1)));
                above = "";
            }
            else if (match.Groups["line"].Success)
            {
                // Blanks leave the flag as it was, so a line of spaces counts as empty too.
                if (empty) above = "";          // what stands above an empty line is about the whole file
                line++;
                lineStart = match.Index + 1;
            }
            empty = match.Groups["line"].Success;
        }
        end = new(path, line, 1);
    }

    public Token? Peek => next < tokens.Count ? tokens[next] : null;

    public Token Read() => Peek is null ? throw new Mistake(end, "The file ends too early.") : tokens[next++];

    public Token Read(string expected)
    {
        var token = Read();
        return token.Text == expected ? token : throw new Mistake(token.Place, $"Expected {expected} instead of {token.Text}.");
    }

    public Token ReadName()
    {
        var token = Read();
        return char.IsLetter(token.Text[0]) ? token : throw new Mistake(token.Place, $"Expected a name instead of {token.Text}.");
    }

    /// <summary>
    /// A minus sign is a token of its own, so -5 is refused, as is 2147483648, which no int holds.
    /// </summary>
    public int ReadNumber()
    {
        var token = Read();
        return int.TryParse(token.Text, out int number)
            ? number
            : throw new Mistake(token.Place, $"Expected a number instead of {token.Text}.");
    }
}

sealed class Token(string text, string above, Place place)
{
    public readonly string Text = text;
    public readonly string Above = above;       // the comment on the lines above
    public readonly Place Place = place;
    public string Beside = "";                  // the comment behind it on the same line
}
