/*
 * Holds the GLSL that turns a place in tiles into the finished, opaque colour of the ground. The
 * vertex stage projects the corners and passes the tile on; the fragment stage builds up soil,
 * beach, paving, light and the border of owned land, and lays the water over it last, so that it
 * covers all of them at the coast. Without LAND only the water is painted. GroundProgram picks the
 * variant by its defines, and GroundBlocks chooses a kind by limits that follow from the edges
 * used here.
 */
namespace Engine.Host.Drawing.Ground;

/// <summary>
/// Paints the ground's layers over each other, from the soils up to the water's foam. LAND, SOILS and COAST say what there may be;
/// where one soil covers all, SOIL and SHADE name it.
/// </summary>
internal static class GroundShader
{
    /// <summary>
    /// Tiles become diamonds of 100 × 50 world units, which has to agree with the tile size in
    /// GroundPainter: a step along x moves by (50, −25), one along y by (−50, −25). raylib ties the
    /// name vertexPosition to attribute 0, the one that GroundBlocks fills. As the map is flat,
    /// tile can be interpolated over a whole block.
    /// </summary>
    public const string Vertex = """
        #version 330
        in vec2 vertexPosition;
        uniform vec4 view; // from the world to the picture: scale, then shift
        out vec2 tile;
        void main() {
            tile = vertexPosition;
            vec2 world = vec2((tile.x - tile.y) * 50.0, (tile.x + tile.y) * -25.0);
            gl_Position = vec4(world * view.xy + view.zw, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// Layers hold soft values with their edge at 0.5, which inside() sharpens to about a pixel: at
    /// 45 pixels a tile it goes from 0 at 0.489 to 1 at 0.511. A factor of 0.125 makes the detail
    /// repeat after 8 tiles, which are the 400 × 200 units it was painted for. Soil functions read
    /// the globals at, detail and light, so main sets these first. Soils are laid from jungle up to
    /// snow, the order that GroundBlocks.FindSoil reverses. Pavings are fetched without smoothing,
    /// one texel a tile, since a mixture of two kinds would be a third.
    /// </summary>
    public const string Fragment = """
        in vec2 tile;
        out vec4 result;
        uniform sampler2D shapes, soils, moods, pavings, land, sea;
        uniform vec4 look;   // 1 / tiles of the map, pixels a tile, seconds, how much fine detail shows
        uniform vec2 blur;   // which size of the detail pictures fits: land, sea
        uniform vec4 ocean;  // the sea's colour, and whether ice drifts on it
        uniform vec3 plaza;  // the colour of its slabs

        // How much of a pixel lies inside an edge.
        float inside(float distance) { return clamp((distance - 0.5) * look.y + 0.5, 0.0, 1.0); }

        vec3 slabs(float kind, vec4 detail, vec2 at) {
            if (kind < 1.5) return vec3(0.945, 0.850, 0.690) * (0.50 + detail.g);
            if (kind < 2.5) return vec3(0.790, 0.780, 0.790) * (0.50 + detail.a);
            if (kind < 3.5) {
                float plank = tile.x * 4.0, gap = abs(fract(plank) - 0.5);
                float tone = fract(sin(floor(plank) * 12.9898 + floor(tile.y * 0.5 + floor(plank) * 0.37) * 4.1) * 43758.5);
                return vec3(0.800, 0.560, 0.350) * (0.72 + 0.14 * tone + 0.30 * detail.b) * (1.0 - 0.35 * smoothstep(0.44, 0.48, gap));
            }
            if (kind < 4.5) return vec3(0.640, 0.480, 0.350) * (0.50 + detail.b);
            if (kind < 5.5) return vec3(0.890, 0.930, 0.985) * (0.70 + 0.34 * detail.b + 0.24 * detail.g);
            if (kind < 6.5) {
                vec4 water = textureLod(sea, at + vec2(0.0, 0.01 * look.z), blur.y);
                return vec3(0.330, 0.760, 0.870) + water.a * 0.10 + water.r * 0.25;
            }
            return plaza * (0.50 + detail.g);
        }

        // Light on lawns; where a path has the colour of its land, its edge is what one sees of it.
        vec3 kerb(float kind) {
            if (kind == 2.0) return vec3(0.505, 0.495, 0.560);
            if (kind == 3.0) return vec3(0.590, 0.390, 0.250);
            if (kind == 5.0) return vec3(0.560, 0.680, 0.850);
            return vec3(1.0, 0.955, 0.870);
        }

        vec3 water(vec2 at, float fromShore, float depth) {
            float time = look.z;
            vec4 detail = textureLod(sea, at + vec2(0.0, 0.004 * sin(time * 0.5)), blur.y);
            // The farther out, the deeper the blue.
            vec3 color = ocean.rgb * mix(vec3(1.0), vec3(0.69, 0.79, 0.91), smoothstep(0.46, 0.80, length(tile * look.x - 0.5)));
            // Broad, slow swells keep it from lying flat.
            float swell = textureLod(sea, at * 0.13 + 0.002 * vec2(time, -0.6 * time), 1.0).b;
            color += vec3(0.020, 0.050, 0.045) * (smoothstep(0.25, 0.75, swell) - 0.5);
            float crests = 1.0;
        #ifdef COAST
            color = mix(vec3(0.545, 0.910, 0.870), color, smoothstep(0.0, 0.42, depth));
            color += detail.a * 0.085 * (1.0 - smoothstep(0.05, 0.5, depth));
            crests = smoothstep(0.10, 0.2, depth);
        #endif
            color = mix(color, vec3(1.0), detail.r * max(0.0, sin(time * 0.7 + detail.g * 6.283)) * 0.55 * crests);
            if (ocean.w > 0.0) {
                // Floes are cut like stones, and drift in fields.
                float floe = textureLod(land, at * 0.6 + vec2(0.0015 * time, 0.0), blur.x).a;
                float ice = smoothstep(0.37, 0.42, floe) * smoothstep(0.57, 0.62, swell + 0.08 * detail.b) * smoothstep(0.04, 0.10, fromShore);
                color = mix(color, vec3(0.90, 0.96, 1.0) * (0.72 + 0.52 * floe), ice);
            }
        #ifdef COAST
            // A line of foam that breathes, and a wave that runs in and fades.
            float soft = min(0.07, 1.0 / look.y);
            float foam = fromShore - 0.085 - 0.07 * detail.b - 0.022 * sin(time * 0.9 + (tile.x - tile.y) * 0.7);
            color = mix(vec3(1.0), color, smoothstep(0.022, 0.030 + soft, abs(foam)));
            float run = fract(time * 0.12 + detail.b * 0.15), wave = abs(fromShore - 0.46 + 0.30 * run);
            color = mix(color, vec3(1.0), 0.5 * smoothstep(0.02 + soft, 0.008, wave) * sin(run * 3.1416) * smoothstep(0.25, 0.45, detail.b));
        #endif
            return color;
        }

        #ifdef LAND
        // What all soils are made of at this point: fine detail, and the light on patches and drifts.
        vec2 at;
        vec4 detail;
        float light;

        // Like a smooth step, but straight: at every point of the land that is felt.
        float rise(float from, float to, float value) { return clamp((value - from) / (to - from), 0.0, 1.0); }

        vec3 grass() {
            // Flowers stand in drifts, white at the edges and pink within; between them the lawn is plain.
            float bloom = smoothstep(0.72, 0.90, detail.r) * look.w * smoothstep(0.878, 0.892, light);
            vec3 petals = mix(vec3(1.0, 0.97, 0.90), vec3(1.0, 0.66, 0.76), smoothstep(0.905, 0.915, light));
            // Where the sun lies longest the grass is yellower; in between it is lush.
            vec3 green = mix(vec3(0.495, 0.760, 0.288), vec3(0.572, 0.797, 0.282), smoothstep(0.840, 0.890, light));
            return mix(green * (0.62 + 0.76 * min(detail.r, 0.54 + 0.09 * look.w)), petals, bloom);
        }

        vec3 jungle() {
            vec3 green = mix(vec3(0.262, 0.510, 0.262), vec3(0.325, 0.565, 0.215), rise(0.80, 0.92, light));
            return green * (-0.33 + 1.90 * clamp(detail.r, 0.55, 0.75) + 0.60 * detail.b);
        }

        vec3 savanna() {
            // Dry grass holds on in the hollows.
            vec3 straw = mix(vec3(0.880, 0.805, 0.430), vec3(0.960, 0.835, 0.490), rise(0.78, 0.88, light + 0.2 * (detail.b - 0.5)));
            return straw * (0.62 + 0.50 * detail.b + 0.26 * detail.r);
        }

        vec3 mud() {
            // Wet where it lies low.
            vec3 earth = mix(vec3(0.560, 0.425, 0.330), vec3(0.680, 0.510, 0.360), rise(0.79, 0.84, light + 0.15 * (detail.b - 0.5)));
            return earth * (0.55 + 0.90 * detail.b);
        }

        vec3 sand() { return vec3(0.985, 0.890, 0.680) * (0.78 + 0.44 * detail.b); }

        vec3 rock() {
            // Slabs lie among the stones, and moss grows in the lighter hollows; where ice drifts on the sea it is snow.
            float slab = textureLod(land, at * 0.43, blur.x - 1.2).a, stone = mix(slab, detail.a, rise(0.835, 0.865, light));
            float moss = 0.75 * rise(0.865, 0.905, light + 0.08 * (detail.b - 0.5));
            vec3 hollow = mix(vec3(0.560, 0.690, 0.390), vec3(0.870, 0.905, 0.945), ocean.w);
            return mix(vec3(0.710, 0.695, 0.695), hollow, moss) * (0.45 + 1.10 * stone);
        }

        vec3 snow() {
            // Blue in the lee of the drifts, warm where the sun meets them.
            return mix(vec3(0.815, 0.885, 0.975), vec3(0.935, 0.945, 0.950), rise(0.76, 0.92, light)) * (0.92 + 0.16 * detail.b);
        }

        // Land that isn't ours yet: woods lie in a deep shade, sand and snow in a light one.
        const vec3 grassShade = vec3(0.74, 0.80, 0.80), jungleShade = vec3(0.82, 0.86, 0.85), mudShade = jungleShade;
        const vec3 sandShade = vec3(0.93, 0.88, 0.83), savannaShade = sandShade;
        const vec3 rockShade = vec3(0.84, 0.86, 0.89), snowShade = vec3(0.82, 0.89, 0.98);

        vec3 layer(vec3 below, vec3 color, float distance) {
            return mix(below * (1.0 - 0.13 * inside(distance + 0.05)), color, inside(distance));
        }
        #endif

        void main() {
        #ifdef LAND
            vec4 shape = texture(shapes, tile * look.x), mood = texture(moods, tile * look.x);
            at = vec2(tile.x - tile.y, tile.x + tile.y) * 0.125;
            detail = textureLod(land, at, blur.x);
            light = mood.z;
        #ifdef SOILS
            // The grain frays every edge a little.
            float frayed = (detail.b - 0.5) * 0.10;
            vec4 soil = texture(soils, tile * look.x) + frayed;
            vec2 green = mood.xy + frayed;
            vec3 color = layer(grass(), jungle(), green.x);
            color = layer(color, savanna(), green.y);
            color = layer(color, mud(), soil.z);
            color = layer(color, sand(), soil.x);
            color = layer(color, rock(), soil.y);
            color = layer(color, snow(), soil.w);
            vec3 shade = mix(grassShade, sandShade, inside(max(green.y, soil.x)));
            shade = mix(shade, rockShade, inside(soil.y));
            shade = mix(shade, snowShade, inside(soil.w));
        #else
            vec3 color = SOIL(), shade = SHADE;
        #endif
        #ifdef COAST
            float coast = shape.x + (detail.b - 0.5) * 0.03;
            vec3 beach = mix(vec3(0.985, 0.890, 0.680), vec3(0.800, 0.775, 0.750), smoothstep(0.35, 0.55, soil.y));
            beach = mix(beach, vec3(0.870, 0.940, 0.985), smoothstep(0.35, 0.55, soil.w));
            beach *= (0.78 + 0.44 * detail.b) * (1.0 - 0.16 * smoothstep(0.12, 0.0, coast - 0.5));
            float inland = inside(coast - 0.27 - 0.06 * mood.z);
            color = mix(beach, color * (1.0 - 0.10 * inside(1.24 - coast)), inland);
            shade = mix(vec3(0.95, 0.91, 0.86), shade, inland);
        #endif
            float paved = shape.z;
            color *= 1.0 - 0.17 * smoothstep(-0.09, 0.0, paved - 0.5);
            if (paved > 0.45) {
                float kind = floor(texelFetch(pavings, ivec2(tile), 0).r * 255.0 + 0.5);
                vec3 paving = slabs(kind == 7.0 ? 1.0 : kind, detail, at);
                paving = mix(paving, slabs(7.0, detail, at), inside(shape.w));
                paving = mix(paving, paving * 0.86, inside(1.095 - paved));
                paving = mix(paving, mix(kerb(kind), vec3(1.0, 0.955, 0.870), inside(shape.w)) * (0.93 + 0.14 * detail.b), inside(1.075 - paved));
                paving *= 1.0 - 0.17 * inside(1.012 - paved);
                color = mix(color, paving, inside(paved));
            }

            color *= mix(vec3(0.36, 0.40, 0.62), vec3(1.12, 1.09, 1.05), mood.z);
            // Land that isn't ours yet lies in the shade, behind a dashed line.
            color = mix(color, color * shade, inside(mood.w));
            float dash = smoothstep(0.45, 0.40, abs(fract(tile.x + tile.y) - 0.5) + 0.1) * smoothstep(0.42, 0.36, paved);
            color = mix(color, vec3(1.0, 0.97, 0.88), 0.75 * smoothstep(0.030 + 0.6 / look.y, 0.030, abs(mood.w - 0.5)) * dash);
        #ifdef COAST
            color = mix(water(at, 0.5 - shape.x, shape.y), color, inside(shape.x));
        #endif
        #else
            vec2 at = vec2(tile.x - tile.y, tile.x + tile.y) * 0.125;
        #ifdef COAST
            vec4 shape = texture(shapes, tile * look.x);
            vec3 color = water(at, 0.5 - shape.x, shape.y);
        #else
            vec3 color = water(at, 0.5, 1.0);
        #endif
        #endif
            result = vec4(color, 1.0);
        }
        """;
}
