namespace Engine;

/// <summary>Bright places shine beyond their edges.</summary>
public record struct Bloom(bool On, float Threshold, float Intensity, float BlurSize, int Iterations);

/// <summary>Richer colours and deeper shadows.</summary>
public record struct ColourCurves(bool On);

/// <summary>A ring of waves that runs outwards over the picture; off while its strength is 0.</summary>
/// <param name="Strength">1 is a plain wave.</param>
/// <param name="Travelled">How far it has run, in heights of the picture.</param>
/// <param name="Width">How wide the ring is.</param>
/// <param name="Density">Waves for each height of the picture, in radians.</param>
/// <param name="Phase">Radians by which the waves have moved on.</param>
public record struct Ripple(float Strength, float Travelled, float Width, float Density, float Phase);
