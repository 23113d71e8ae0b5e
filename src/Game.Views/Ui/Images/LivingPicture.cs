namespace Brambleholt.Ui;

/// <summary>An animal in a popup that looks about, eats, and now and then is up to something.</summary>
public static class LivingPicture
{
    /// <summary>The usual more often.</summary>
    private static readonly string[] Clips = ["idle", "idle", "idle", "happy", "eat", "special"];

    /// <param name="name">Of the still picture, too.</param>
    public static FigurePicture Build(string name, bool isSad = false)
    {
        var picture = new FigurePicture { Still = Sprites.Get(name), Touchable = false };
        var player = picture.Player;
        player.Figure = Figures.Find(name);
        if (!isSad) player.LoopPointReached += () => player.Play(Clips[Rng.Range(0, Clips.Length)]);
        player.Play(isSad ? "sad" : "idle");
        return picture;
    }
}
