// A painted sky: gradient, sun, brushed clouds and three washes of mountains. Drawn last, where nothing else is.
in vec2 uv;
out vec4 result;
uniform vec3 rayX, rayY, rayZ;             // camera right, up (scaled to the screen edges) and forward
uniform vec3 zenith, horizon, ridge;
uniform vec4 clouds;                       // colour, amount
uniform float turn;                        // radians by which the painted sky is turned
//include light.glsl

float hills(float a, float row) {          // height of a skyline in one direction
    float x = a * 0.1592;                  // once round = one tile of the noise
    return texture(noise, vec2(x * (1.0 + row), row * 0.37)).r + 0.35 * texture(noise, vec2(x * (4.0 + row), row * 0.61 + 0.2)).r;
}

void main() {
    vec3 d = normalize(rayZ + rayX * (uv.x * 2.0 - 1.0) + rayY * (uv.y * 2.0 - 1.0));
    float s = max(dot(d, sunDir), 0.0), y = max(d.y, 0.0);
    vec3 c = mix(horizon, zenith, 1.0 - exp(-y * 2.6));
    c = mix(c, fogColour(d), exp(-y * 11.0));
    c += fogSun * (0.35 * pow(s, 12.0) + 5.0 * smoothstep(0.99925, 0.99965, s));

    float cosine = cos(turn), sine = sin(turn);
    vec2 q = mat2(cosine, -sine, sine, cosine) * d.xz / (d.y + 0.22);
    float brush = texture(noise, q * vec2(0.05, 0.13) + time * 0.0006).b * 0.65 + texture(noise, q * vec2(0.16, 0.31)).r * 0.35;
    c = mix(c, clouds.rgb + fogSun * 0.35 * s * s, smoothstep(0.50, 0.72, brush) * clouds.a * smoothstep(0.02, 0.2, d.y));

    float a = atan(d.x, d.z) - turn, e = d.y / length(d.xz);
    vec3 mist = fogColour(normalize(vec3(d.x, 0.0, d.z)));
    for (int i = 0; i < 3; i++) {          // far to near; each wash is dark at the crest and lost in mist below
        float row = float(2 - i), top = 0.035 + row * 0.030 + (hills(a + row, row) - 0.62) * (0.14 + row * 0.05);
        vec3 wash = mix(mist, ridge, (0.30 + 0.18 * float(i)) * smoothstep(-0.14, 0.02, e - top + 0.05));
        c = mix(c, wash, smoothstep(0.0, 0.0025, top - e));
    }
    result = vec4(tone(c), 1.0);
}
