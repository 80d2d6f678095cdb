/*
 * Draws the part of the map picture around a world position as a disc of textured slices. Show
 * sets the scene and its picture, CentreOn moves the middle, and Draw works out the slices from
 * both.
 */
using Engine.UI;

/// <summary>A round cut of the scene's map picture, north up, with the player in its middle.</summary>
public sealed class Minimap : Widget
{
    const int slices = 16;

    SceneMapPrototype? scene;
    Texture? texture;
    Vector3 middle;

    /// <summary>From the middle to the rim.</summary>
    [Setting] public float Metres { get; set; } = 32;

    public void Show(SceneMapPrototype row)
    {
        scene = row;
        texture = row.mapPic == "" ? null : AssetBundleManager.Instance.LoadAsset<Texture>(row.AssetBundleName, row.mapPic);
        MarkChanged();
    }

    public void CentreOn(Vector3 position)
    {
        if (position != middle) MarkChanged();
        middle = position;
    }

    protected override void Draw(Quads quads)
    {
        if (texture == null || scene is not { mapPicSize: [var width, var depth], mapCenterPos: [var x, var z] }) return;
        // Turns metres into a share of the picture: 50 metres beyond the centre on land 200 wide
        // gives 50 / 200 + 0.5 = 0.75.
        Vector2 land = new(width, depth), onPicture = new Vector2(middle.X - x, middle.Z - z) / land + new Vector2(.5f);
        Span<Vector2> places = stackalloc Vector2[4], uvs = stackalloc Vector2[4];
        for (int slice = 0; slice < slices; slice++)
        {
            for (int corner = 0; corner < 4; corner++)
            {
                // Corner 0 is the middle; corners 1 to 3 lie on the rim, 11.25 degrees apart.
                // Slice 0 ends at 33.75 degrees, just where slice 1 begins, so no gap opens.
                var (sin, cos) = MathF.SinCos(MathF.PI * (2 * slice + corner) / slices);
                var outwards = corner == 0 ? Vector2.Zero : new(sin, cos);
                // Clamping holds the lookup at the picture's border when the circle reaches past
                // it. The y is flipped below, as the picture's v runs against the world's z.
                var seen = Vector2.Clamp(onPicture + outwards * Metres / land, Vector2.Zero, Vector2.One);
                (places[corner], uvs[corner]) = (Min + Size / 2 * (Vector2.One + outwards), new(seen.X, 1 - seen.Y));
            }
            quads.Add(texture, places, uvs, Colour.White);
        }
    }
}
