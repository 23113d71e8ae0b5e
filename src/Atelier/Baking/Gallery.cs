using System.Collections.Concurrent;
using System.Globalization;
using Atelier.Modelling;
using Atelier.Models;
using SkiaSharp;

namespace Atelier.Baking;

/// <summary>One line of the list of stored pictures.</summary>
/// <param name="Width">Of each frame, when there are several side by side.</param>
public sealed record StoredPicture(string Name, string Hash, int Width, int Height, float OriginX, float OriginY, float Density, int Frames = 1)
{
    public string FileName => $"{Name.Replace('#', '.')}.webp";

    public static StoredPicture Parse(string line)
    {
        var words = line.Split('\t');
        var frames = words.Length > 7 ? (int)Number(7) : 1;
        return new StoredPicture(words[0], words[1], (int)Number(2), (int)Number(3), Number(4), Number(5), Number(6), frames);

        float Number(int index) => float.Parse(words[index], CultureInfo.InvariantCulture);
    }

    public override string ToString() => FormattableString.Invariant(
        $"{Name}\t{Hash}\t{Width}\t{Height}\t{OriginX:0.##}\t{OriginY:0.##}\t{Density}{(Frames > 1 ? $"\t{Frames}" : "")}");
}

/// <summary>
/// The photographs of all models, stored beside a list that says of which model each was taken. A model that has changed
/// since is photographed anew; the rest is left alone.
/// </summary>
public sealed class Gallery(string folder)
{
    public const string ListName = "pictures.tsv";
    public const string ShadowSuffix = "#shadow";

    /// <summary>Of a model on which something never stands still: the rest of it, and what moves, moment by moment.</summary>
    private const string StillSuffix = "/still";
    private const string MovingSuffix = "/moving";

    /// <summary>Of whatever is ever drawn mirrored: the same picture with the light from the other side.</summary>
    private const string MirroredSuffix = "#mirrored";

    private const float Density = 2f;

    /// <summary>Small things are shown larger than they are, in the shop and elsewhere.</summary>
    private const float SmallDensity = 4f;

    private const int SmallSize = 230;

    /// <summary>A ball fills the same card of the shop as a hut.</summary>
    private const float TinyDensity = 8f;
    private const int TinySize = 80;

    /// <summary>Enough to see how large something is.</summary>
    private const float Glance = 0.5f;

    /// <summary>So many design pixels fill half a screen: what is wider is only seen much smaller, but for its layers on the island.</summary>
    private const float LargeSize = 700f;

    private const float LargeDensity = 1f;

    /// <summary>In percent. Wide ground is soft, and the files of large pictures would be huge.</summary>
    private const float Quality = 92f;
    private const float LargeQuality = 80f;
    private const float GreatestQuality = 68f;

    /// <summary>The greatest homes are wider than this.</summary>
    private const float GreatestSize = 900f;

    /// <summary>Shadows are soft: a quarter of the pixels is enough.</summary>
    private const float ShadowDensity = 1f;

    public IReadOnlyList<StoredPicture> Pictures { get; private set; } = Read(folder);

    /// <summary>Names whose stored picture doesn't show the model as it is now.</summary>
    public IReadOnlyList<string> OutOfDate
    {
        get
        {
            var stored = Pictures.ToDictionary(static picture => picture.Name);
            return [.. Models().AsParallel().AsOrdered().Where(model => !IsCurrent(stored, model.Name, model.Hash())).Select(static model => model.Name)];
        }
    }

    /// <summary>Pictures of models that are gone.</summary>
    public IReadOnlyList<StoredPicture> Orphans => [.. Pictures.AsParallel().Where(static picture => !IsWanted(picture.Name))];

    public void Bake(Action<string> report)
    {
        var stored = Pictures.ToDictionary(static picture => picture.Name);
        var orphans = Task.Run(() => Orphans);
        var pictures = new Dictionary<string, StoredPicture>(stored);

        // A picture is taken while others are still being looked for; its last rays would leave most cores idle.
        Parallel.ForEach(Partitioner.Create(Models(), EnumerablePartitionerOptions.NoBuffering), model =>
        {
            var hash = model.Hash();
            if (IsCurrent(stored, model.Name, hash)) return;
            var taken = TakeAll(model.Name, hash);
            lock (pictures)
            {
                report(model.Name);
                foreach (var picture in taken) pictures[picture.Name] = picture;

                // Whoever stops halfway goes on from there the next time.
                WriteList(pictures.Values);
            }
        });

        foreach (var orphan in orphans.Result) File.Delete(Path.Combine(folder, orphan.FileName));
        if (orphans.Result.Count > 0) WriteList(Pictures.Except(orphans.Result));
    }

    /// <summary>Makes the stored pictures known as sprites; none is read before it is seen.</summary>
    public void Register()
    {
        // Each comes after the one that it mirrors.
        foreach (var picture in Pictures)
        {
            var frames = MakeSprites(picture);
            var isMirrored = picture.Name.EndsWith(MirroredSuffix, StringComparison.Ordinal);
            for (var i = 0; i < frames.Length; i++)
            {
                if (!isMirrored) Sprites.Add(frames[i]);
                else if (Sprites.Find(NameOf(picture.Name[..^MirroredSuffix.Length], i, frames.Length)) is { } sprite) Mirror(sprite, frames[i]);
            }
        }
    }

    private static void Mirror(Sprite sprite, Sprite mirrored)
    {
        sprite.Mirrored = mirrored;
        mirrored.StandIn ??= sprite;
    }

    private Sprite[] MakeSprites(StoredPicture picture)
    {
        var size = new Vector2(picture.Width, picture.Height) / picture.Density;
        var pivot = new Vector2(picture.OriginX / picture.Width, 1f - picture.OriginY / picture.Height);
        var file = new StoredFile(Path.Combine(folder, picture.FileName), picture.Density, picture.Frames);
        var frames = new Sprite[picture.Frames];
        for (var i = 0; i < frames.Length; i++)
        {
            frames[i] = new Sprite(NameOf(picture.Name, i, frames.Length), size, new StoredArt(file, i)) { Pivot = pivot };
            if (i > 0) frames[i].StandIn = frames[i - 1];
        }

        if (frames.Length > 1) frames[0].StandIn = frames[^1];
        return frames;
    }

    private static string NameOf(string picture, int frame, int frames) => frames > 1 ? $"{picture}#{frame}" : picture;

    private bool IsCurrent(Dictionary<string, StoredPicture> stored, string name, string hash) =>
        stored.TryGetValue(name, out var picture) && picture.Hash == hash && File.Exists(Path.Combine(folder, picture.FileName));

    private static IEnumerable<(string Name, Func<string> Hash)> Models() =>
    [
        .. Catalogue.Models.Select(static model => (model.Key, (Func<string>)(() => HashOf(model.Value, MakerOf(model.Key))))),
        .. Catalogue.Movements.Select(static movement => (movement.Key, (Func<string>)(() => movement.Value.Hash(MakerOf(movement.Key))))),
        .. Catalogue.Portraits.Select(static portrait => (portrait.Key, (Func<string>)(() => portrait.Value.Hash))),
    ];

    private void WriteList(IEnumerable<StoredPicture> pictures)
    {
        Pictures = [.. pictures.OrderBy(picture => picture.Name, StringComparer.Ordinal)];
        Directory.CreateDirectory(folder);
        File.WriteAllLines(Path.Combine(folder, ListName), Pictures.Select(picture => picture.ToString()));
    }

    private static string HashOf(Action<Model> build, string maker)
    {
        var model = Model.Of(build);
        for (var moment = 1; moment < Filmstrip.Moments; moment++) model.AddMoment(moment / (float)Filmstrip.Moments);
        return model.Hash(maker);
    }

    private static string MakerOf(string name) =>
        $"{Photographer.Version}{(Catalogue.IsMirrored(name) ? " mirrored" : "")}{(name.EndsWith("/snow", StringComparison.Ordinal) ? " snow 1" : "")}";

    private static bool HasMovingParts(List<Shape> shapes) => shapes.Exists(static shape => shape.IsMoving);

    private static bool IsWanted(string name)
    {
        var isMirrored = name.EndsWith(MirroredSuffix, StringComparison.Ordinal);
        if (isMirrored) name = name[..^MirroredSuffix.Length];
        if (Catalogue.Movements.ContainsKey(name) || Catalogue.Portraits.ContainsKey(name)) return !isMirrored || Catalogue.IsMirrored(name);

        var isLayer = name.EndsWith(StillSuffix, StringComparison.Ordinal) || name.EndsWith(MovingSuffix, StringComparison.Ordinal);
        var isWhole = !isLayer && !name.EndsWith(ShadowSuffix, StringComparison.Ordinal);
        var model = isLayer ? name[..name.LastIndexOf('/')] : name.Replace(ShadowSuffix, "");
        if (!Catalogue.Models.TryGetValue(model, out var build) || isMirrored && !Catalogue.IsMirrored(model)) return false;

        // The world shows the layers where there are any; only pictures of it show the whole.
        if (isMirrored && name.EndsWith(MovingSuffix, StringComparison.Ordinal) && Catalogue.HasPool(model)) return false;
        if (isLayer || isWhole && isMirrored) return isLayer == HasMovingParts(Model.Of(build).Shapes);
        return true;
    }

    /// <summary>When two people have changed a picture, the list holds both their lines: that picture has to be taken anew.</summary>
    private static IReadOnlyList<StoredPicture> Read(string folder)
    {
        var list = Path.Combine(folder, ListName);
        if (!File.Exists(list)) return [];
        var pictures = File.ReadAllLines(list).Where(static line => line.Length > 0).Select(StoredPicture.Parse);
        return [.. pictures.GroupBy(static picture => picture.Name).Where(static lines => lines.Count() == 1).Select(static lines => lines.Single())];
    }

    private static float GetDensity(string name, Action<Model> build)
    {
        if (!IsSmall(build)) return Density;
        return name.StartsWith("habitatObject/", StringComparison.Ordinal) && GetSize(build) < TinySize ? TinyDensity : SmallDensity;
    }

    private static bool IsSmall(Action<Model> build)
    {
        var room = Frame.Around(Model.Of(build).Shapes, View.Island(Glance));
        return Math.Max(room.Width, room.Height) * Density / Glance <= 2f * SmallSize && GetSize(build) < SmallSize;
    }

    /// <summary>How large its picture would usually be.</summary>
    private static float GetSize(Action<Model> build)
    {
        var image = Filmstrip.TakeWhole(build, View.Island(Glance)).Image;
        return Math.Max(image.Width, image.Height) * Density / Glance;
    }

    private StoredPicture[] TakeAll(string name, string hash)
    {
        var files = new List<Task<StoredPicture>>();
        var alsoMirrored = Catalogue.IsMirrored(name);
        if (Catalogue.Movements.TryGetValue(name, out var movement)) KeepBoth("", Filmstrip.Take(movement, View.Island(Density), alsoMirrored), Density, movement.Frames);
        else if (Catalogue.Portraits.TryGetValue(name, out var portrait)) KeepBoth("", portrait.Take(Density), Density);
        else TakeModel(Catalogue.Models[name]);
        return Task.WhenAll(files).Result;

        void TakeModel(Action<Model> build)
        {
            var shapes = Model.Of(build).Shapes;
            var density = GetDensity(name, build);
            var view = View.Island(density);
            var dense = new Field(shapes.Where(static shape => shape.Opacity >= 1f));
            Keep(ShadowSuffix, () => Photographer.TakeShadow(dense, View.Island(ShadowDensity), Sun.Usual), ShadowDensity);
            if (alsoMirrored) Keep(ShadowSuffix + MirroredSuffix, () => Photographer.TakeShadow(dense, View.Island(ShadowDensity), Sun.Mirrored), ShadowDensity);
            if (!HasMovingParts(shapes))
            {
                KeepBoth("", Filmstrip.TakeStill(build, view, alsoMirrored), density);
                return;
            }

            // A file is written by one core, while the others go on: what takes longest has to begin first.
            var first = Filmstrip.TakeMoment(build, view, 0f, alsoMirrored);
            var room = Frame.Around(shapes, view);
            var isMostlyMoving = first.Image.Width * first.Image.Height * Filmstrip.Moments > room.Width * room.Height;
            if (isMostlyMoving) TakeMoving();
            var still = Filmstrip.TakeStill(build, view, alsoMirrored);
            KeepBoth(StillSuffix, still, density);
            if (room.Width > LargeSize * density) Keep("", () => Filmstrip.Lay(first, still).Shrunk(density, LargeDensity), LargeDensity);
            else Keep("", () => Filmstrip.Lay(first, still), density);
            if (!isMostlyMoving) TakeMoving();

            void TakeMoving()
            {
                var hasPassengers = Model.Of(build).HasPassengers;
                var start = Catalogue.HasPool(name) ? first with { Mirrored = null } : first;
                KeepBoth(MovingSuffix, Filmstrip.TakeMoments(build, view, start, hasPassengers), density, Filmstrip.Moments + (hasPassengers ? 1 : 0));
            }
        }

        void KeepBoth(string suffix, Photograph photograph, float density, int frames = 1)
        {
            Keep(suffix, () => photograph, density, frames);
            if (photograph.Mirrored is { } mirrored) Keep(suffix + MirroredSuffix, () => mirrored, density, frames);
        }

        void Keep(string suffix, Func<Photograph> photograph, float density, int frames = 1) =>
            files.Add(Task.Run(() => Store(name + suffix, hash, photograph(), density, frames)));
    }

    private unsafe StoredPicture Store(string name, string hash, Photograph photograph, float density, int frames = 1)
    {
        var image = photograph.Image;
        var picture = new StoredPicture(name, hash, image.Width / frames, image.Height, photograph.Origin.X, photograph.Origin.Y, density, frames);
        var path = Path.Combine(folder, picture.FileName);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        fixed (byte* pixels = image.Pixels)
        {
            var info = new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var pixmap = new SKPixmap(info, (IntPtr)pixels, image.Width * 4);
            var quality = picture.Width > GreatestSize * density ? GreatestQuality : picture.Width > LargeSize * density ? LargeQuality : Quality;
            using var data = pixmap.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, quality))
                ?? throw new IOException($"The picture '{name}' can't be encoded.");
            using var file = File.Create(path);
            data.SaveTo(file);
        }

        return picture;
    }
}
