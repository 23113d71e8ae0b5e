namespace Brambleholt.Ui;

/// <summary>An animal in a popup that looks about, eats, and now and then is up to something.</summary>
public static class LivingPicture
{
    /// <summary>The usual more often.</summary>
    private static readonly string[] Clips = ["idle", "idle", "idle", "happy", "eat", "special"];

    /// <param name="name">Of the still picture, too. Nobody has photographed a rare coat: who wears one is seen a moment later.</param>
    public static FigurePicture Build(string name, bool isSad = false, CoatColor coat = CoatColor.Usual)
    {
        var picture = new FigurePicture { Still = coat == CoatColor.Usual ? Sprites.Get(name) : null, Touchable = false };
        var player = picture.Player;
        player.Figure = FindFigure(name, coat);
        if (!isSad) player.LoopPointReached += () => player.Play(Clips[Rng.Range(0, Clips.Length)]);
        player.Play(isSad ? "sad" : "idle");
        return picture;
    }

    /// <summary>For a small card, where most stand still.</summary>
    public static Graphic BuildForCard(Animal animal) =>
        animal.Coat == CoatColor.Usual ? Kit.Icon(animal.Properties.PictureName) : Build(animal.Properties.PictureName, coat: animal.Coat);

    /// <summary>As it is seen in the park.</summary>
    public static Figure? FindFigure(Animal animal) => FindFigure(animal.Properties.PictureName, animal.Coat);

    private static Figure? FindFigure(string name, CoatColor coat) => coat == CoatColor.Usual ? Figures.Find(name) : Figures.Find(name)?.InColor(coat.ToString());
}
