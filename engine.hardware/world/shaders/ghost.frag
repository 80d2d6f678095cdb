// A glowing skin: bright where it turns away from the viewer, clear where it faces him.
in vec3 world; in vec3 up; in vec4 colour;
out vec4 result;
uniform vec4 tint;                         // the colour of the glow
uniform float fade;
uniform vec3 eye;
void main() {
    float away = 1.0 - abs(dot(normalize(up), normalize(eye - world)));
    float glow = (0.25 + 0.95 * away * away) * fade;
    result = vec4(tint.rgb * glow, glow * 0.35);       // premultiplied
}
