// Bloom, step 1: at a quarter of the size keep only what is bright.
in vec2 uv; out vec4 result;
uniform sampler2D image; uniform vec2 texel;
uniform float threshold;
void main() {
    vec2 t = vec2(texel.x, -texel.y);
    vec3 c = (texture(image, uv + texel).rgb + texture(image, uv - texel).rgb + texture(image, uv + t).rgb + texture(image, uv - t).rgb) * 0.25;
    result = vec4(c * smoothstep(threshold, threshold + 0.20, max(c.r, max(c.g, c.b))), 1.0);
}
