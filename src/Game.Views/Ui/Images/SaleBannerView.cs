/*
 * Alternates a word and a countdown on a small banner by fading one out and the other in. Show
 * picks the running sale or free offer of a currency and passes it to Initialize, which stores the
 * process and sets the word. Enabling the component starts the timer view and the SwapTexts
 * routine, and disabling stops both. The routine reads the stored process and _hasTime anew as it
 * goes, so Initialize may also be called while it runs.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A banner on which a word and the time that is left take turns.</summary>
public sealed class SaleBannerView : Component
{
    private Routine? _textSwapRoutine;
    /// <summary>
    /// Null until the first Initialize; the routine then shows the word and waits.
    /// </summary>
    private IRoutineAction? _process;

    /// <summary>What is free stays so until somebody takes it.</summary>
    private bool _hasTime;

    public required OMBText BannerText { get; init; }

    public required Node TimerTextRoot { get; init; }

    public required RoutineActionView RoutineActionView { get; init; }

    /// <summary>Fades both texts out.</summary>
    public required Tweener TextAlphaTweener { get; init; }

    public float TextAlphaPauseDuration { get; init; } = 2f;

    public static SaleBannerView Build(float width)
    {
        var (text, time, fade) = (Kit.Text(FontSize.Size18, TextStyleType.BordeauxSh), Kit.Text(FontSize.Size18, TextStyleType.BordeauxSh), new Fade());
        var timer = new RoutineActionView { TimerLabel = time, TimeSpanType = TimeSpanType.Short };
        var timeRoot = new Node("Time", time, timer).Filling();
        var banner = new SaleBannerView
        {
            BannerText = text, TimerTextRoot = timeRoot, RoutineActionView = timer,
            TextAlphaTweener = new Tweener { Tracks = [new CanvasGroupAlphaTweenerTrack { Component = fade, From = 1f, To = 0f, Duration = 0.3f, Curve = Curve.Linear() }] },
        };
        _ = new Node("Sale", Kit.Panel("button/red/small"), banner, banner.TextAlphaTweener)
        {
            new Node("Words", fade) { new Node("Text", text).Filling(), timeRoot }.Filling(10f, 3f, 10f, 1f),
        }.Sized(width, 30f);
        return banner;
    }

    /// <summary>That a currency is on sale or something of it is free; without either it hides.</summary>
    public void Show(ShopManager shop, CurrencyType type)
    {
        // A locked shop has neither a sale nor a free offer to show.
        var sale = shop.IsUnlocked ? shop.FindSale(type)?.EndProcess : null;
        var free = shop.IsUnlocked && shop.FreeOfferAvailable && shop.Properties.FreeOffer.ToCurrencyType() == type ? shop.FreeVideoOfferProcess : null;
        Node.SetActive((sale ?? free) is not null);
        // A sale goes before a free offer when both are there. Activating the node above may run
        // OnEnable with the former process, which Initialize then replaces.
        if ((sale ?? free) is { } process) Initialize(process, sale is not null ? SaleBannerType.Sale : SaleBannerType.Free);
    }

    public void Initialize(IRoutineAction saleEventProcess, SaleBannerType bannerType)
    {
        _hasTime = bannerType == SaleBannerType.Sale;
        _process = saleEventProcess;
        BannerText.LocalizedString = bannerType.ToLocalizedString();
        RoutineActionView.Show(saleEventProcess, updateObject: false);
    }

    protected override void OnEnable()
    {
        // Disabling hid the timer, so it has to be shown again with the process stored last.
        RoutineActionView.Show(_process, updateObject: false);
        _textSwapRoutine = Run(SwapTexts());
    }

    protected override void OnDisable()
    {
        _textSwapRoutine?.Stop();
        RoutineActionView.Hide(updateObject: false);
    }

    private IEnumerator SwapTexts()
    {
        // Being disabled may have cut a fade short; this makes the texts fully visible again.
        TextAlphaTweener.StopAndReset(resetToEnd: false);
        for (var showsBanner = true; ; showsBanner = !showsBanner)
        {
            // What waits for the player has no time to tell.
            showsBanner |= _process is not { HasTimeLeft: true };
            // Switched only while the texts are faded out, or in the first round, so the change
            // itself isn't seen. Once no time is left the word is chosen in each round.
            BannerText.Node.SetActive(showsBanner);
            TimerTextRoot.SetActive(!showsBanner);
            // False in the first round, which starts fully visible and needs no fading in.
            if (TextAlphaTweener.IsAtEnd)
            {
                TextAlphaTweener.PlayReverse();
                yield return Wait.While(() => TextAlphaTweener.IsPlaying);
            }

            // A full turn takes 0.3 seconds to fade in, 2 to read and 0.3 to fade out. A free
            // offer then stays on its word, as the loop below waits until Initialize brings a
            // sale.
            yield return Wait.Seconds(TextAlphaPauseDuration);
            while (!_hasTime) yield return null;
            TextAlphaTweener.Play();
            yield return Wait.While(() => TextAlphaTweener.IsPlaying);
        }
    }
}
