uniform vec4 area;  // the coat's bounds, in texels
uniform vec3 pages; // how large its texture's pages are, and on which it lies
uniform vec2 drift = vec2(0.0, 0.0); // pictures a second, to the right and up

// Another picture of the same atlas, repeated over this one and cut by its outline.
vec4 paint()
{
    vec4 c = at(texel);
    // What is too large for the atlas has a texture of its own, without the coat.
    if (vec2(textureSize(picture, 0).xy) != pages.xy) return c;
    vec2 size = area.zw - area.xy;
    vec2 place = area.xy + mod(texel - region.xy - drift * vec2(1.0, -1.0) * time * size, size);
    vec4 coat = textureLod(picture, vec3(place / pages.xy, pages.z), 0.0) * c.a;
    return coat + c * (1.0 - coat.a);
}
