// A picture of twice the size, brought down: each pixel is the mean of four.
in vec2 uv; out vec4 result;
uniform sampler2D image;
uniform float alpha;
void main() { result = texture(image, uv) * alpha; }
