// Figures and buildings; also plants while they are drawn into the shadow map.
// SKIN: two bones a vertex. MANY: one mesh in many places. OUTLINE: the mesh swells by some pixels.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;       // w = the finish: 1 skin, 2 painted on, 4 only with open eyes, 8 only with shut ones
layout(location = 2) in vec4 paint;        // rgb as painted; a = gloss (below half) or glow (above half)
layout(location = 3) in vec4 extra;        // figures: bone, second bone, weight of the second; cloth: x = sway; w = takes dye
uniform mat4 view;                         // world to clip space
#ifdef LIT
#define AT_CORNERS
//include light.glsl
out vec4 air; out float cloud;
#else
uniform float time;
#endif
uniform vec4 dye;                          // the colour of dyed cloth; a = dyed at all
uniform float blink;                       // 1 while the eyes are shut
out vec3 world; out vec3 up; out vec4 colour; out float skin;
#ifdef BOARD
out vec2 spot;
#endif

#if defined(SKIN)
uniform vec4 bones[96];                    // three rows a bone, up to 32 bones
vec3 bent(int b, vec4 v) { return vec3(dot(bones[b * 3], v), dot(bones[b * 3 + 1], v), dot(bones[b * 3 + 2], v)); }
#elif defined(MANY)
layout(location = 4) in vec4 place;        // position, size
layout(location = 5) in vec4 look;         // yaw, rgb
#else
uniform mat4 model;
#endif
#ifdef OUTLINE
uniform vec4 edge;                         // line width in pixels / half the screen size
#endif

void main() {
    vec4 p = vec4(position, 1.0), n = vec4(normal.xyz, 0.0);
    colour = vec4(paint.rgb * paint.rgb, paint.a);
    float light = dot(colour.rgb, vec3(0.3, 0.55, 0.15));
    colour.rgb = mix(colour.rgb, dye.rgb * dye.rgb * (0.35 + 2.2 * light), dye.a * extra.w / 255.0);
#if defined(SKIN)
    int a = int(extra.x), b = int(extra.y); float w = extra.z / 255.0;
    world = mix(bent(a, p), bent(b, p), w);
    up = normalize(mix(bent(a, n), bent(b, n), w));
#elif defined(MANY)
    float c = cos(look.x), s = sin(look.x); mat3 turn = mat3(c, 0, -s, 0, 1, 0, s, 0, c);
    world = turn * position * place.w + place.xyz; up = turn * normal.xyz;
#else
    world = (model * p).xyz; up = normalize((model * n).xyz);
    float sway = extra.x / 255.0, t = time * 2.3 + world.x * 0.8 + world.y;
    world.xz += vec2(0.5, 1.0) * (sin(t) + 0.5 * sin(t * 1.9)) * 0.10 * sway;
#endif
    gl_Position = view * vec4(world, 1.0);
#ifdef BOARD
    spot = vec2(position.x + 0.5, 0.5 - position.y);      // a picture's first row is its upper one
#endif
#ifdef LIT
    air = haze(world); cloud = overcast(world);
#endif
#ifdef OUTLINE
    vec2 dir = (view * vec4(up, 0.0)).xy;
    gl_Position.xy += normalize(dir + 1e-5) * edge.xy * min(gl_Position.w, 13.0);   // thinner beyond 13 metres
    // Set back by a hand's breadth, the line shows only where a part stands clear of what is behind it.
#ifdef SKIN
    float size = length(bones[0].xyz);
#else
    float size = length(model[0].xyz) * 0.3;
#endif
    vec4 behind = view * vec4(world + normalize(vec3(view[0].z, view[1].z, view[2].z)) * size * 0.085, 1.0);
    gl_Position.z = behind.z / behind.w * gl_Position.w;
    int hidden = 2;
#else
    int hidden = blink > 0.5 ? 4 : 8;
#endif
    int finish = int(normal.w * 127.0 + 0.5);
    skin = float(finish & 1);
    if ((finish & hidden) != 0) gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
}
