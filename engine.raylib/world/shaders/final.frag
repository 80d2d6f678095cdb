// The picture on its way to the screen: a wave over it, smooth edges, bloom, richer colours, slightly darker corners.
in vec2 uv; out vec4 result;
uniform sampler2D image, bloom; uniform vec2 texel;
uniform float glow;                        // strength of the bloom
uniform float curves;                      // 0 leaves the colours as they are
uniform vec4 ripple;                       // strength, how far it has run, width, density
uniform float ripplePhase;
vec3 at(vec2 p, vec2 d) { return texture(image, p + d * texel).rgb; }
float lum(vec3 c) { return dot(c, vec3(0.3, 0.6, 0.1)); }

// A ring of waves that runs outwards from the middle.
vec2 wave(vec2 p) {
    vec2 d = (vec2(0.5) - p) * vec2(texel.y / texel.x, 1.0);
    float r = length(d), near = max(1.0 - abs(ripple.y - r) / ripple.z, 0.0);
    return p + normalize(d + 1e-5) * sin(r * ripple.w + ripplePhase) * ripple.x * 0.012 * near;
}

void main() {
    vec2 p = ripple.x == 0.0 ? uv : wave(uv);
    vec3 c = at(p, vec2(0.0));
    vec2 slope = vec2(lum(at(p, vec2(1.0, 0.0))) - lum(at(p, vec2(-1.0, 0.0))), lum(at(p, vec2(0.0, 1.0))) - lum(at(p, vec2(0.0, -1.0))));
    float k = length(slope);
    if (k > 0.08) {                        // an edge: mix with its neighbours along the edge, not across
        vec2 along = vec2(-slope.y, slope.x) / k;
        vec3 soft = c * 0.3 + (at(p, along * 0.9) + at(p, -along * 0.9)) * 0.2 + (at(p, along * 2.1) + at(p, -along * 2.1)) * 0.15;
        c = mix(c, soft, smoothstep(0.08, 0.20, k));
    }
    if (glow > 0.0) c += texture(bloom, p).rgb * glow;
    c = min(c, 1.0);
    c = mix(c, c * c * (3.0 - 2.0 * c), curves * 0.35);
    c = mix(vec3(lum(c)), c, 1.0 + curves * 0.12);
    vec2 q = uv - 0.5;
    result = vec4(c * (1.0 - 0.35 * dot(q, q)), 1.0);
}
