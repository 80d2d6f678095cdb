using System.Numerics;

namespace Engine.UI;

/// <summary>Marks a part of the text of the label above it, in every line that the part touches.</summary>
sealed class TextMark : Widget
{
    const float LineEnd = 6;        // wide enough to show that an empty line is marked

    int first, end;

    public void Set(int newFirst, int newEnd)
    {
        (first, end) = (newFirst, newEnd);
        MarkChanged();
    }

    protected internal override void Draw(Quads quads)
    {
        if (Node.Parent?.Get<Label>() is not { } label) return;
        var (block, corner) = (label.Block, label.Corner);
        int to = Math.Min(end, block.Text.Length);
        for (int i = first; i < to;)
        {
            float top = block.CaretAt(i).Y;
            var (left, right) = block.SidesOf(i);
            if (block.Text[i] == '\n') right += LineEnd;
            // letters that stand side by side share a rectangle; where the text changes its direction they don't
            for (i++; i < to && block.CaretAt(i).Y == top; i++)
            {
                var (nextLeft, nextRight) = block.SidesOf(i);
                if (nextLeft > right + 1 || nextRight < left - 1) break;
                (left, right) = (Math.Min(left, nextLeft), Math.Max(right, nextRight));
            }
            Solid.Fill(quads, corner + new Vector2(left, top - block.LineHeight * .95f),
                corner + new Vector2(right, top - block.LineHeight * .05f));
        }
    }
}
