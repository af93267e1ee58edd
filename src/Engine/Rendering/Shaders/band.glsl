// Lines and trails have no clear pixels around them that would make their edges smooth.
vec4 paint()
{
    return at(texel) * clamp(min(spot.x, 1.0 - spot.x) / fwidth(spot.x) + 0.25, 0.0, 1.0);
}
