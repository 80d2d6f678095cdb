// Light, shadow, fog and tone: shared by everything in the world.
// The loader puts this file in the place of a line that starts with "//include" and names it.
// Paints (hex values) are squared to become light; tone() takes the root again at the end.
// Defines for lower quality: NO_SHADOW, NO_CLOUDS. AT_CORNERS: used in a vertex shader, which hands fog and clouds on in
// "air": what changes slowly is worked out there.
uniform vec3 eye, sunDir, sunColour;       // sunDir points towards the sun
uniform vec3 skyLight, earthLight;         // light from above and from below
uniform vec3 fogFar, fogSun;               // fog away from the sun and towards it
uniform vec4 fogShape;                     // density, height falloff, base height, most
uniform float time, exposure;
uniform mat4 shadowView;                   // world to the sun's box
uniform sampler2D shadowMap, noise;        // noise: soft, cells, brush strokes, grain
uniform vec4 shadowInfo;                   // size of a texel, texels, strength, cloud shadows

// 0 below a thick cloud, 1 in the sun. Clouds are large, so corners are enough.
float overcast(vec3 p) {
#ifdef NO_CLOUDS
    return 1.0;
#else
    float c = texture(noise, p.xz * 0.006 + time * vec2(0.0021, 0.0013)).r;
    return mix(1.0, smoothstep(0.34, 0.56, c), shadowInfo.w);
#endif
}

#ifndef GL_ARB_texture_gather
// For cards that lack it: the four texels around a point.
vec4 textureGather(sampler2D map, vec2 p) {
    p -= 0.5 * shadowInfo.x;
    return vec4(textureLodOffset(map, p, 0.0, ivec2(0, 1)).r, textureLodOffset(map, p, 0.0, ivec2(1, 1)).r,
                textureLodOffset(map, p, 0.0, ivec2(1, 0)).r, textureLodOffset(map, p, 0.0, ivec2(0, 0)).r);
}
#endif

// 0 in full shadow, 1 in the sun. Four gathers read 4 x 4 texels: an edge three texels wide.
float shadow(vec3 p, vec3 n) {
#ifdef NO_SHADOW
    return 1.0;
#else
    vec3 s = (shadowView * vec4(p + n * 0.05, 1.0)).xyz * 0.5 + 0.5;
    if (any(greaterThan(abs(s - 0.5), vec3(0.495)))) return 1.0;
    float z = s.z - 0.0006, lit;
#ifdef AT_CORNERS
    lit = step(z, texture(shadowMap, s.xy).r);
#else
    vec2 at = s.xy * shadowInfo.y - 0.5, f = fract(at), g = 1.0 - f, q = floor(at) * shadowInfo.x;
    float two = 2.0 * shadowInfo.x;
    vec4 a = step(z, textureGather(shadowMap, q));
    vec4 b = step(z, textureGather(shadowMap, q + vec2(two, 0.0)));
    vec4 c = step(z, textureGather(shadowMap, q + vec2(0.0, two)));
    vec4 d = step(z, textureGather(shadowMap, q + two));
    lit = (dot(a, vec4(g.x, 1.0, g.y, g.x * g.y)) + dot(b, vec4(1.0, f.x, f.x * g.y, g.y))
         + dot(c, vec4(g.x * f.y, f.y, 1.0, g.x)) + dot(d, vec4(f.y, f.x * f.y, f.x, 1.0))) / 9.0;
#endif
    vec2 edge = smoothstep(0.5, 0.42, abs(s.xy - 0.5));     // fade out before the map ends
    return mix(1.0, lit, edge.x * edge.y * shadowInfo.z);
#endif
}

vec3 hemisphere(vec3 n) { return mix(earthLight, skyLight, n.y * 0.5 + 0.5); }

vec3 fogColour(vec3 dir) {
    float s = max(dot(dir, sunDir), 0.0);
    return mix(fogFar, fogSun, s * s);
}

// A soft shoulder, a little more colour, back to paint values; dither hides bands in the sky.
vec3 tone(vec3 c) {
    c = 1.0 - exp(-c * exposure);
    c = sqrt(max(mix(vec3(dot(c, vec3(0.3, 0.55, 0.15))), c, 1.22), 0.0));
#ifndef AT_CORNERS
    c += (fract(dot(gl_FragCoord.xy, vec2(0.7549, 0.5698))) - 0.5) / 255.0;
#endif
    return c;
}

// The fog between the eye and a point: its colour, and how much of it.
vec4 haze(vec3 p) {
    vec3 v = p - eye; float d = length(v);
    float low = exp(-max(0.0, p.y - fogShape.z) * fogShape.y);
    return vec4(fogColour(v / d), min(1.0 - exp(-d * fogShape.x * (0.35 + 0.65 * low)), fogShape.w));
}
