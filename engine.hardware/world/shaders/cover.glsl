// A figure is thin as glass where it covers the camera's subject, and right before the eye; elsewhere it is whole.
uniform vec3 head, feet;                   // the subject's
uniform float room;                        // metres that stay free beside him

// 0 where it covers him, 1 where it doesn't.
float clear(vec3 p) {
    vec3 middle = (head + feet) * 0.5, way = middle - eye, tall = head - middle;
    float far = dot(way, way), along = max(dot(p - eye, way) / far, 0.01);      // 1 beside him
    tall -= way * dot(tall, way) / far;                                         // as the eye sees him
    vec3 aside = (p - eye) / along - way;
    aside -= tall * clamp(dot(aside, tall) / max(dot(tall, tall), 0.01), -1.0, 1.0);
    float beside = min(smoothstep(room + 0.15, room + 0.4, length(aside)), smoothstep(0.6, 1.6, distance(p, eye)));
    return max(beside, 1.0 - smoothstep(0.1, 0.5, (1.0 - along) * sqrt(far)));
}
