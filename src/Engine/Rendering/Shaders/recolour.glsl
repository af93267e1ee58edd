uniform vec4 to = vec4(1.0, 1.0, 1.0, 1.0);

// Gives everything coloured another hue; white hearts and dark rims stay as they are.
vec4 paint()
{
    vec4 c = at(texel);
    float least = min(c.r, min(c.g, c.b)), most = max(c.r, max(c.g, c.b));
    c.rgb = least + (most - least) * to.rgb / max(max(to.r, max(to.g, to.b)), 0.001);
    return c;
}
