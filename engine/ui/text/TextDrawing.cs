using System.Numerics;

namespace Engine.UI;

/// <summary>A text's letters at one scale, each on its pixel.</summary>
internal sealed class TextDrawing
{
    const float Baseline = .37f;        // this part of the letters' size below the line's middle, both Latin and Chinese look centred

    readonly record struct Placed(GlyphSet Set, GlyphPicture Picture, ushort Glyph, byte Phase, int X, int Y, int Index, int Colour);

    readonly TextBlock block;
    readonly Placed[] letters;
    readonly float pixelsPerUnit = Sheet.PixelsPerUnit, size;
    readonly int version;
    GlyphPicture[]? outlines;

    public TextDrawing(TextBlock block)
    {
        (this.block, size) = (block, block.LetterSize * pixelsPerUnit);
        int count = 0;
        foreach (ref readonly var word in block.Words) count += word.Word.Letters.Length;
        letters = new Placed[count];
        count = 0;
        GlyphSet? set = null;
        for (int i = 0; i < block.Lines.Length; i++)
        {
            ref readonly var line = ref block.Lines[i];
            float y = -i * block.LineStep - block.LineHeight / 2 - Baseline * block.LetterSize;
            foreach (ref readonly var word in block.Words[line.FirstWord..line.EndWord])
            {
                if (set?.Face != word.Word.Face) set = GlyphSet.For(word.Word.Face, size, block.Style.Italic);
                Place(word, set, y, ref count);
            }
        }
        version = Sheet.Version;
    }

    /// <summary>Its letters are still where they were on the sheet.</summary>
    public bool UpToDate => version == Sheet.Version;

    public void Draw(Quads quads, Vector2 corner, in TextInk ink, int revealed)
    {
        if (ink.Effect == TextEffect.Outline) DrawOutlines(quads, corner, ink.EffectColour, revealed);
        if (ink.Effect == TextEffect.Shadow)
        {
            int far = Math.Max(1, (int)(size / 16));
            foreach (ref readonly var letter in letters.AsSpan())
                if (letter.Index < revealed)
                    Add(quads, corner, letter.Picture, letter.X + far, letter.Y - far, ink.EffectColour, ink.EffectColour);
        }
        bool even = ink.Top == ink.Bottom;
        foreach (ref readonly var letter in letters.AsSpan())
        {
            if (letter.Index >= revealed) continue;
            var colour = letter.Colour < 0 ? ink.Colour : block.Colours[letter.Colour].Colour ?? ink.Colour;
            var (top, bottom) = (colour * ink.Top, colour * ink.Bottom);
            if (even) Add(quads, corner, letter.Picture, letter.X, letter.Y, top, top);
            else Add(quads, corner, letter.Picture, letter.X, letter.Y, Colour.Lerp(bottom, top, Height(letter.Picture.Top)),
                Colour.Lerp(bottom, top, Height(letter.Picture.Bottom)));
            if (letter.Colour >= 0 && block.Colours[letter.Colour].Struck) Strike(quads, corner, letter.Index, colour);
        }
    }

    void Strike(Quads quads, Vector2 corner, int index, Colour colour)
    {
        const float thickness = .08f;       // of the letters' size
        var (left, right) = block.SidesOf(index);
        var from = quads.Snap(corner + new Vector2(left, block.CaretAt(index).Y - block.LineHeight / 2 - thickness * block.LetterSize));
        float height = MathF.Ceiling(size * thickness) / pixelsPerUnit;
        Solid.Fill(quads, from, new(corner.X + right, from.Y + height), colour);
    }

    /// <summary>0 at the letters' lower end, 1 at their upper one.</summary>
    float Height(int pixels) => Math.Clamp(pixels / size + .12f, 0, 1);

    void Place(in PlacedWord word, GlyphSet set, float y, ref int count)
    {
        bool wide = Signs.KindOf(block.Text[word.First]) == SignKind.Wide;
        float spacing = 0;
        foreach (ref readonly var letter in word.Word.Letters.AsSpan())
        {
            float x = (word.X + letter.X * block.LetterSize + spacing) * pixelsPerUnit;
            spacing += block.Style.LetterSpacing;
            // Chinese signs are sharpest on whole pixels; Latin ones are narrow, and a pixel more or less between them shows.
            float steps = wide ? MathF.Round(x) * GlyphSet.Phases : MathF.Round(x * GlyphSet.Phases);
            int pixel = (int)MathF.Floor(steps / GlyphSet.Phases), phase = (int)steps - pixel * GlyphSet.Phases;
            int up = (int)MathF.Round((y + letter.Y * block.LetterSize) * pixelsPerUnit);
            int index = word.First + letter.Index;
            letters[count++] = new(set, set.Find(letter.Glyph, phase), letter.Glyph, (byte)phase, pixel, up, index, ColourOf(index));
        }
    }

    /// <summary>The last change of colour up to that character; -1 for none.</summary>
    int ColourOf(int index)
    {
        int found = -1;
        while (found + 1 < block.Colours.Length && block.Colours[found + 1].Index <= index) found++;
        return found;
    }

    void DrawOutlines(Quads quads, Vector2 corner, Colour colour, int revealed)
    {
        outlines ??= FindOutlines();
        for (int i = 0; i < letters.Length; i++)
            if (letters[i].Index < revealed) Add(quads, corner, outlines[i], letters[i].X, letters[i].Y, colour, colour);
    }

    GlyphPicture[] FindOutlines()
    {
        float width = block.LetterSize <= 20 ? 1.5f : block.LetterSize <= 28 ? 2 : 3;
        return Array.ConvertAll(letters,
            letter => GlyphSet.For(letter.Set.Face, size, block.Style.Italic, width * pixelsPerUnit).Find(letter.Glyph, letter.Phase));
    }

    void Add(Quads quads, Vector2 corner, GlyphPicture picture, int x, int y, Colour top, Colour bottom)
    {
        if (picture.Texture is null) return;
        var min = corner + new Vector2(x + picture.Left, y + picture.Bottom) / pixelsPerUnit;
        var max = corner + new Vector2(x + picture.Right, y + picture.Top) / pixelsPerUnit;
        quads.Add(picture.Texture, min, max, picture.UvMin, picture.UvMax, top, bottom);
    }
}
