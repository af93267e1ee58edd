uniform vec4 area;  // the coat's bounds on its page, in texels
uniform float page;
uniform vec2 drift = vec2(0.0, 0.0); // pictures a second, to the right and up

// Another picture of the same atlas, repeated over this one and cut by its outline.
vec4 paint()
{
    vec4 c = at(texel);
    vec2 size = area.zw - area.xy;
    vec2 place = area.xy + mod(texel - region.xy - drift * vec2(1.0, -1.0) * time * size, size);
    vec4 coat = textureLod(picture, vec3(place / vec2(textureSize(picture, 0).xy), page), 0.0) * c.a;
    return coat + c * (1.0 - coat.a);
}
