/*
 * Ties opacity, colour, fill, sprites, frame rate and on/off states to the tweening. Apart from
 * the delay, a class here only says how Value is read from and written to its Component; the
 * start, the easing and most of the blending come from the base tracks. Without a fixed From, the
 * getter supplies the start when the movement begins, so getter and setter have to mean the same
 * property. A Tweener drives the tracks and writes Value at every step, also when nothing has
 * changed.
 */
namespace Brambleholt.Presentation;

public sealed class CanvasGroupAlphaTweenerTrack : FloatTrack<Fade>
{
    protected override float Value { get => Component.Opacity; set => Component.Opacity = value; }
}

public sealed class CanvasGroupInteractableTweenerTrack : ToggleTrack<Fade>
{
    /// <summary>
    /// Going on, this turns true only at the very end; going off, it turns false as soon as the way
    /// has begun. A fading group thus takes no touches on the way.
    /// </summary>
    protected override bool Value { get => Component.Interactable; set => Component.Interactable = value; }
}

/// <summary>Of a picture or a text.</summary>
public sealed class GraphicAlphaTweenerTrack : FloatTrack<Graphic>
{
    /// <summary>
    /// The colour is read anew at each write and only its alpha replaced, so a change made to red,
    /// green or blue meanwhile isn't lost.
    /// </summary>
    protected override float Value { get => Component.Color.A; set => Component.Color = Component.Color.WithAlpha(value); }
}

public sealed class ImageFillTweenerTrack : FloatTrack<Picture>
{
    protected override float Value { get => Component.FillAmount; set => Component.FillAmount = value; }
}

/// <summary>The second picture appears when the time is up.</summary>
public sealed class ImageSpriteTweenerTrack : TweenerTrack<Picture, Sprite?>
{
    protected override Sprite? Value { get => Component.Sprite; set => Component.Sprite = value; }

    /// <summary>
    /// At 0.5 the first picture is still shown, at 1 the second. Played backwards, the first
    /// returns as soon as the value leaves 1.
    /// </summary>
    protected override Sprite? Blend(Sprite? from, Sprite? to, float t) => Maths.Approximately(t, 1f) ? to : from;
}

public sealed class SpriteRendererAlphaTweenerTrack : FloatTrack<Drawn>
{
    protected override float Value { get => Component.Color.A; set => Component.Color = Component.Color.WithAlpha(value); }
}

public sealed class SpriteRendererColorTweenerTrack : ColorTrack<Drawn>
{
    protected override Color Value { get => Component.Color; set => Component.Color = value; }
}

public sealed class SpriteRendererSpriteTweenerTrack : TweenerTrack<SpriteView, Sprite?>
{
    protected override Sprite? Value { get => Component.Sprite; set => Component.Sprite = value; }

    /// <summary>Once changed it stays, also on the way back.</summary>
    protected override Sprite? Blend(Sprite? from, Sprite? to, float t) => Maths.Approximately(t, 1f) ? to : Value;
}

/// <summary>Of this one thing; others of the same material keep theirs.</summary>
public sealed class MaterialColorTweenerTrack : ColorTrack<Drawn>
{
    protected override Color Value { get => Component.OwnMaterial.Color; set => Component.OwnMaterial.Color = value; }
}

public sealed class AnimatedSpriteFrameRateTweenerTrack : FloatTrack<AnimatedSpriteBase>
{
    /// <summary>
    /// The rate is read from the definition but set through SetFPS on the component.
    /// </summary>
    protected override float Value { get => Component.Definition.FPS; set => Component.SetFPS(value); }
}

public sealed class SceneObjectToggleTweenerTrack : ToggleTrack<Node>
{
    protected override bool Value { get => Component.Active; set => Component.SetActive(value); }
}

public sealed class BehaviourToggleTweenerTrack : ToggleTrack<Component>
{
    protected override bool Value { get => Component.Enabled; set => Component.Enabled = value; }
}

public sealed class ParticleSystemToggleTweenerTrack : ToggleTrack<Particles>
{
    protected override bool Value
    {
        get => Component.IsPlaying;
        set
        {
            // The track writes at every step. Without this check Play or StopEmitting would be
            // called again each time.
            if (value == Component.IsPlaying) return;
            if (value) Component.Play();
            else Component.StopEmitting();
        }
    }
}

/// <summary>Moves nothing; it only makes the play longer.</summary>
public sealed class DelayTweenerTrack : TweenerTrackBase
{
    /// <summary>
    /// There is no target that could be gone, so this track never cuts a play short.
    /// </summary>
    public override bool IsValid => true;

    /// <summary>
    /// False would make the Tweener finish at once. With true, a delay ending at 2 seconds beside a
    /// movement ending at 0.5 keeps the play going for 2.
    /// </summary>
    protected override bool TryUpdateComponentValue(float evaluatedTime) => true;

    protected override void ResetComponentValue()
    {
    }
}
