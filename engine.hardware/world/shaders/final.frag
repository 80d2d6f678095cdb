// The picture on its way to the screen: a wave over it, smooth edges, bloom, richer colours, slightly darker corners.
in vec2 uv; out vec4 result;
uniform sampler2D image, bloom; uniform vec2 texel;
uniform float glow;                        // strength of the bloom
uniform float curves;                      // 0 leaves the colours as they are
uniform vec4 ripple;                       // strength, how far it has run, width, density
uniform float ripplePhase;
vec3 at(vec2 p, vec2 d) { return texture(image, p + d * texel).rgb; }
float lum(vec3 c) { return dot(c, vec3(0.3, 0.6, 0.1)); }
float light(ivec2 pixel) { return lum(texelFetch(image, pixel, 0).rgb); }

// A ring of waves that runs outwards from the middle.
vec2 wave(vec2 p) {
    vec2 d = (vec2(0.5) - p) * vec2(texel.y / texel.x, 1.0);
    float r = length(d), near = max(1.0 - abs(ripple.y - r) / ripple.z, 0.0);
    return p + normalize(d + 1e-5) * sin(r * ripple.w + ripplePhase) * ripple.x * 0.012 * near;
}

void main() {
#ifdef RIPPLE
    vec2 p = wave(uv);
#else
    vec2 p = uv;
#endif
    // On an edge a pixel is the mean of two places along it, the further apart the longer its steps are.
    ivec2 pixel = ivec2(clamp(p, 1.5 * texel, 1.0 - 1.5 * texel) / texel);
    float rising = light(pixel + ivec2(1, 1)) - light(pixel - ivec2(1, 1));
    float falling = light(pixel + ivec2(1, -1)) - light(pixel - ivec2(1, -1));
    vec2 slope = vec2(rising + falling, rising - falling);
    float k = length(slope);
    vec2 along = vec2(-slope.y, slope.x) / max(k, 1e-4);
    along *= mix(0.45, 0.85, smoothstep(0.86, 0.99, max(abs(along.x), abs(along.y)))) * smoothstep(0.07, 0.18, k);
    vec3 c = (at(p, along) + at(p, -along)) * 0.5;
#ifdef GLOW
    c += texture(bloom, p).rgb * glow;
#endif
    c = min(c, 1.0);
    c = mix(c, c * c * (3.0 - 2.0 * c), curves * 0.35);
    c = mix(vec3(lum(c)), c, 1.0 + curves * 0.12);
    vec2 q = uv - 0.5;
    result = vec4(c * (1.0 - 0.35 * dot(q, q) * max(curves, sign(glow))), 1.0);
}
