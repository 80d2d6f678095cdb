/*
 * Builds a Schema from a text by going through its tokens once, front to back. Read looks at the
 * next token to pick the kind of statement, and each branch takes that statement to its closing
 * sign, so the loop comes round at the start of the next one. The helpers share one Tokens, whose
 * position only moves forward. Whatever doesn't fit ends the reading with a Mistake.
 */
namespace Generator;

/// <summary>Reads the part of the schema language that the messages use.</summary>
public static class SchemaReader
{
    public static Schema Read(string path, string text)
    {
        var schema = new Schema(path);
        var tokens = new Tokens(path, text);
        while (tokens.Peek is { } token)
            switch (token.Text)
            {
                case "syntax":
                    ReadSetting(tokens, "\"proto2\"");
                    break;
                case "package":
                    tokens.Read();
                    tokens.Read("com.quarn.common.message");
                    tokens.Read(";");
                    break;
                case "import":
                    tokens.Read();
                    // A quoted text is one token that still has its quotes, so they come off here.
                    schema.Imports.Add(tokens.Read().Text.Trim('"'));
                    tokens.Read(";");
                    break;
                case "message":
                    schema.Messages.Add(ReadMessage(tokens));
                    break;
                default:
                    throw new Mistake(token.Place, $"Expected a message instead of {token.Text}.");
            }
        return schema;
    }

    static void ReadSetting(Tokens tokens, string value)
    {
        tokens.Read();
        tokens.Read("=");
        tokens.Read(value);
        tokens.Read(";");
    }

    static Message ReadMessage(Tokens tokens)
    {
        // The comment above a message hangs on its first token, the keyword, and not on the name.
        string comment = tokens.Read().Above;
        var name = tokens.ReadName();
        var message = new Message(name.Text, comment, name.Place);
        // Options count only before the first field; further down, "option" is refused as a label.
        // If the text ends before the brace, Peek gives null, which isn't "}", so ReadField runs
        // and its first Read throws.
        tokens.Read("{");
        while (tokens.Peek?.Text == "option") ReadOption(tokens, message);
        while (tokens.Peek?.Text != "}") message.Fields.Add(ReadField(tokens));
        tokens.Read("}");
        return message;
    }

    static void ReadOption(Tokens tokens, Message message)
    {
        tokens.Read();
        tokens.Read("(");
        var name = tokens.Read();
        tokens.Read(")");
        tokens.Read("=");
        // Only the id is kept; a way is checked against the three known ones and then dropped.
        if (name.Text == "id") message.Id = tokens.ReadNumber();
        else if (name.Text != "way") throw new Mistake(name.Place, $"There is no option {name.Text}.");
        else if (tokens.Read() is { Text: not ("TO_CLIENT" or "TO_SERVER" or "BETWEEN_SERVERS") } way)
            throw new Mistake(way.Place, $"There is no way {way.Text}.");
        tokens.Read(";");
    }

    static Field ReadField(Tokens tokens)
    {
        var label = tokens.Read();
        if (label.Text is not ("optional" or "repeated"))
            throw new Mistake(label.Place, $"Expected optional or repeated instead of {label.Text}.");
        string type = tokens.ReadName().Text;
        var name = tokens.ReadName();
        tokens.Read("=");
        int number = tokens.ReadNumber();
        // A comment behind a field follows the semicolon, so that token has it.
        string comment = tokens.Read(";").Beside;
        return new(name.Text, type, label.Text == "repeated", number, comment, name.Place);
    }
}
