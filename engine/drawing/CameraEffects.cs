namespace Engine;

/// <summary>Bright places shine beyond their edges.</summary>
public record struct Bloom(bool On, float Threshold, float Intensity, float BlurSize, int Iterations);

/// <summary>Richer colours and deeper shadows.</summary>
public record struct ColourCurves(bool On, float Strength = 1);

/// <summary>A wave that runs outwards over the picture; off while its strength is 0.</summary>
public record struct Ripple(float Strength, float Travelled, float Width, float Density, float Speed);
