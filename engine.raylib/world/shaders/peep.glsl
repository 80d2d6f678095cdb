// What stands between the eye and the camera's subject thins out around him, pixel by pixel.
uniform vec3 peepFrom, peepAt;

// Within the first part of the way all thins out: a treetop there would fill half the picture.
bool peepedThrough(vec3 p, float firstPart) {
    vec3 way = peepAt - peepFrom, v = p - peepFrom;
    float far = length(way), along = dot(v, way) / far;
    float aside = length(v * (far / along) - way);       // metres, at the subject's distance
    float atEye = smoothstep(firstPart, firstPart - 0.08, along / far);
    float wide = mix(2.3, 6.0, smoothstep(1.5, 4.0, p.y - peepAt.y));       // high walls and gates open further
    float hole = max(smoothstep(wide, wide - 1.0, aside) * smoothstep(far - 0.5, far - 1.1, along), atEye);
    hole *= smoothstep(peepAt.y - 0.1, peepAt.y + 0.3, p.y);
    return hole > fract(dot(floor(gl_FragCoord.xy), vec2(0.7549, 0.5698)));
}
