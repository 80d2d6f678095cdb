/*
 * Builds one small HTML page in memory, a title and headed paragraphs, which WebServer sends as
 * UTF-8 instead of JSON.
 */
using System.Net;
using System.Text;

namespace Server;

/// <summary>What a web service answers to a browser: plain texts under their headings.</summary>
sealed record WebPage(string Title, IEnumerable<(string Heading, string Text)> Sections)
{
    /// <summary>
    /// The pre-wrap keeps the line breaks in the texts, which HTML would otherwise fold into
    /// spaces.
    /// </summary>
    const string look =
        "max-width:40em;margin:3em auto;padding:0 1em;font:18px/1.6 serif;background:#F3E7CB;color:#3A2A1A;white-space:pre-wrap";

    public byte[] ToHtml()
    {
        string title = WebUtility.HtmlEncode(Title);
        var html = new StringBuilder($"<!DOCTYPE html><title>{title}</title><body style='{look}'><h1>{title}</h1>");
        foreach (var (heading, text) in Sections)
            html.Append($"<h2>{WebUtility.HtmlEncode(heading)}</h2><p>{WebUtility.HtmlEncode(text)}</p>");
        return Encoding.UTF8.GetBytes(html.ToString());
    }
}
