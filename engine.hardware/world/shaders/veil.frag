// A blurred copy of the picture, a little darker, over what lies far behind the figure that the camera looks at.
in vec2 uv; out vec4 result;
uniform sampler2D image;
uniform float cover;
void main() { result = vec4(texture(image, uv).rgb * vec3(0.80, 0.80, 0.90), 1.0) * cover; }
