namespace Engine;

/// <summary>Guesses what someone meant to write.</summary>
static class Spelling
{
    /// <summary>A question with the nearest of the known words; empty when none is near.</summary>
    public static string Guess(string word, IEnumerable<string> known)
    {
        var best = known.Select(k => (Word: k, Far: Distance(word.ToLowerInvariant(), k.ToLowerInvariant())))
            .OrderBy(k => k.Far).FirstOrDefault();
        return best.Word is not null && best.Far <= Math.Max(2, word.Length / 3) ? $" Did you mean {best.Word}?" : "";
    }

    /// <summary>How many letters must be added, taken away or changed.</summary>
    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (int i = 1; i <= a.Length; i++)
        {
            int diagonal = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
                (diagonal, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, diagonal + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
