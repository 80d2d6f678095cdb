// Terrain on a one-metre grid, and water.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 paint;        // r = hollow or crest, g = wet, b = open sky, a = way across the road; water: r = depth
layout(location = 3) in vec4 extra;        // how much sand, earth, grass, stone
uniform mat4 view;
#define AT_CORNERS
//include light.glsl
uniform vec3 origin;                       // where the piece of land lies
out vec3 world; out vec3 up; out vec4 kind; out vec4 colour; out vec4 air; out float cloud;
void main() {
    world = position + origin; up = normal.xyz; kind = extra / 255.0; colour = paint;
    gl_Position = view * vec4(world, 1.0);
    air = haze(world); cloud = overcast(world);
}
