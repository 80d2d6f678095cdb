// A flat picture in the world: one picture blends into another, both may scroll.
in vec3 world; in vec3 up; in vec4 colour; in vec4 air; in float cloud; in vec2 spot;
out vec4 result;
uniform sampler2D picture, next;
uniform vec3 scroll;                       // offset, part of the next picture
uniform vec4 tint;
//include light.glsl
void main() {
    vec2 p = fract(spot + scroll.xy);
    vec4 c = mix(texture(picture, p), texture(next, p), scroll.z);
    if (c.a < 0.5) discard;
    vec3 n = normalize(up);
    float lit = smoothstep(-0.08, 0.42, dot(n, sunDir)) * cloud * shadow(world, n);
    result = vec4(tone(mix(c.rgb * c.rgb * tint.rgb * (sunColour * lit + hemisphere(n)), air.rgb, air.a)), 1.0);
}
