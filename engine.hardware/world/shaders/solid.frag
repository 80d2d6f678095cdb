// Glazed clay: soft two-tone light, a sheen, and for figures a rim that lifts them off the ground.
in vec3 world; in vec3 up; in vec4 colour; in vec4 air; in float cloud; in float skin;
out vec4 result;
uniform vec4 tint;                         // rgb multiplied in; a = flash when hit
uniform float rim;                         // 1 for figures, 0 for buildings
uniform float reached;                     // 1 where the sun's light reaches, 0 for even light
uniform float fade;                        // 1 is all there; below, pixels drop out
uniform vec4 dust;                         // lies on upward faces: snow in the passes, sand in the desert; a = how much
//include light.glsl
#ifdef COVERS
//include cover.glsl
#endif
#ifdef GLASS
uniform float left;                        // how much is left of what stands before the camera's subject
#endif

void main() {
#ifdef COVERS
    float whole = clear(world);
#ifdef GLASS
    if (whole == 1.0) discard;
#else
    if (whole < 1.0) discard;
#endif
#endif
#ifdef FADING
    if (fade < fract(dot(floor(gl_FragCoord.xy), vec2(0.7549, 0.5698)))) discard;
#endif
    vec3 n = normalize(up), v = normalize(eye - world);
    float gloss = min(colour.a * 2.0, 1.0) * step(colour.a, 0.5), glow = max(colour.a - 0.5, 0.0) * 2.0;
    vec3 base = colour.rgb * tint.rgb;
    if (rim == 0.0) base *= 0.80 + 0.42 * texture(noise, vec2(world.x + world.z, world.y * 1.6) * 0.11).b;  // brushwork on walls
    float holds = step(gloss, 0.95) * step(glow, 0.05);                       // nothing stays on water, ice or what glows
    base = mix(base, dust.rgb, dust.a * holds * smoothstep(0.45, 0.80, n.y));

    float facing = dot(n, sunDir);
    float sunny = shadow(world + sunDir * (0.12 * rim + 0.2 * skin), n);      // the map is too coarse for a figure's own small shadows
    float lit = smoothstep(-0.08, 0.42, facing) * (0.8 + 0.2 * facing) * cloud * sunny;
    lit = mix(0.62, lit, reached);
    // Figures keep their colours in the shade: sunlight comes back from the ground, and the sky tints them less.
    float shade = rim * reached * (1.0 - lit);
    vec3 around = hemisphere(n) + sunColour * shade * mix(0.24, 0.07, sunny) * (1.0 + 0.5 * facing);
    around = mix(around, vec3(dot(around, vec3(0.33))), 0.5 * shade);
    vec3 c = base * (sunColour * lit + around);
    if (skin > 0.5) {                      // light wraps round it, shade is rosy, and the hour tints it only a little
        float soft = mix(0.62, smoothstep(-0.55, 0.55, facing) * cloud * (0.55 + 0.45 * sunny), reached);
        vec3 light = sunColour * (0.24 + 0.44 * soft) + (skyLight + earthLight) * 0.5;
        c = base * mix(light, vec3(dot(light, vec3(0.33))), 0.66) * mix(vec3(1.0, 0.76, 0.74), vec3(1.06, 0.98, 0.95), soft);
    }

    float shine = pow(max(dot(n, normalize(sunDir + v)), 0.0), mix(12.0, 90.0, gloss));
    c += sunColour * lit * shine * gloss * mix(vec3(0.5), base * 2.0 + 0.2, 0.6);
    float away = 1.0 - max(dot(n, v), 0.0);
    away *= 1.0 - 0.5 * skin;
    c += mix(skyLight, around, shade) * away * away * (gloss * 0.5 + rim * 0.55 * (0.5 + 0.5 * n.y)) * mix(1.0, min(0.4 + dot(base, vec3(1.0)), 1.0), rim);
    c += base * gloss * gloss * rim * (1.0 - lit) * 0.16 * (sunColour + skyLight);     // steel mirrors the day even in shade
    c += base * glow * 3.0;
    c += (c * 2.0 + base * 1.1 + vec3(0.12, 0.09, 0.06)) * tint.a;      // who is hit lights up in his own colours
    result = vec4(tone(mix(c, air.rgb, air.a)), 1.0);
#ifdef GLASS
    result.a = left;
#ifdef COVERS
    result.a = mix(left * min(distance(world, eye) / 1.6, 1.0), 1.0, whole);
#endif
#endif
}
