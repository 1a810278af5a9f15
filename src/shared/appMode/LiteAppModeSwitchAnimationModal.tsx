// What covers the screen while the app changes its presentation. The browser moves all of it by
// itself: the script is busy with the screens behind it.
import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { elementMove } from '#/platform/elementMove';
import { reducedMotion } from '#/platform/reducedMotion';
import {
  backgroundImageStyle,
  ColorName,
  colorByName,
  type ModalProps,
  ModalTransparent,
  Styles,
  SvgBullhead,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  fadeFrames,
  LITE_APP_MODE_SWITCH_BACKGROUND_DELAY,
  LITE_APP_MODE_SWITCH_BACKGROUND_DURATION,
  LITE_APP_MODE_SWITCH_LETTER_DELAY,
  LITE_APP_MODE_SWITCH_LETTER_DURATION,
  LITE_APP_MODE_SWITCH_LETTER_STAGGER,
  LITE_APP_MODE_SWITCH_THUMB_DELAY,
  LITE_APP_MODE_SWITCH_THUMB_DURATION,
  LITE_APP_MODE_SWITCH_TOTAL_DURATION,
  LITE_APP_MODE_SWITCH_TRACK_DELAY,
  LITE_APP_MODE_SWITCH_TRACK_DURATION,
  letterFrames,
  liteAppModeSwitchEaseInOut,
  liteAppModeSwitchEaseOut,
  thumbFrames,
} from './appModeMotion';
import { LiteAppMode } from './liteStore';

/**
 * `onEnd` is left out because no view here waits for its move to end; the modal closes by a timer
 * instead.
 */
type Move = Omit<Parameters<typeof elementMove>[1], 'onEnd'>;

/** Moves the view once, from its first frame on. */
function useMove(move: Move) {
  const view = useRef<View>(null);
  // With reduced motion just the last frame is kept, so the view still reaches its final look,
  // without the way there. Delay and duration stay the same. The effect event reads `move` without
  // making it a dependency: callers pass a new object with each render.
  const start = useEffectEvent(() =>
    elementMove(view.current, reducedMotion() ? { ...move, frames: move.frames.slice(-1) } : move),
  );
  // The empty list starts the move once, after mounting, when `view.current` is set; a later
  // render doesn't start it again.
  useEffect(() => start(), []);
  return view;
}

/**
 * The upper glow comes first, the lower one second.
 */
const GLOWS = {
  [LiteAppMode.Lite]: [ColorName.Indigo, ColorName.Violet],
  [LiteAppMode.Pro]: [ColorName.Blue, ColorName.Sky],
} as const;

function LiteAppModeSwitchBackground({ mode }: { mode: LiteAppMode }) {
  const view = useMove({
    frames: fadeFrames,
    delay: LITE_APP_MODE_SWITCH_BACKGROUND_DELAY,
    duration: LITE_APP_MODE_SWITCH_BACKGROUND_DURATION,
    easing: liteAppModeSwitchEaseOut,
  });
  const [top, bottom] = GLOWS[mode];
  const glow = (name: ColorName, place: string) =>
    `radial-gradient(110% 45% at 50% ${place}, ${colorByName(name, '700')}, transparent)`;
  const base = colorByName(ColorName.Zinc, '950');
  // CSS paints the first layer on top, so the opaque base has to come last: before the glows it
  // would hide them. It is a gradient between two equal colours because a plain colour can't be an
  // image layer.
  const layers = [glow(top, '0%'), glow(bottom, '100%'), `linear-gradient(${base}, ${base})`];
  return <View ref={view} style={[Styles.absoluteFill, backgroundImageStyle(layers.join(', '))]} />;
}

type LiteAppModeSwitchToggleLetterProps = { char: string; color: string; index: number };

function LiteAppModeSwitchToggleLetter(props: LiteAppModeSwitchToggleLetterProps) {
  const { char, color, index } = props;
  // Letters follow one another by the stagger. The last one of "Lite" has index 3: it starts at
  // 1430 + 3 * 90 = 1700 ms and is done at 1960, just before the modal ends at 2000.
  const view = useMove({
    frames: letterFrames,
    delay: LITE_APP_MODE_SWITCH_LETTER_DELAY + index * LITE_APP_MODE_SWITCH_LETTER_STAGGER,
    duration: LITE_APP_MODE_SWITCH_LETTER_DURATION,
    easing: liteAppModeSwitchEaseOut,
  });
  return (
    <View ref={view}>
      <Text font="InterMedium" style={[styles.letter, { color }]}>
        {char}
      </Text>
    </View>
  );
}

const TRACK_COLOR = '#2d2d50';
const THUMB_COLOR = '#ffffff';
/**
 * The letters serve as React keys, so no name may contain the same one twice.
 */
const NAMES = { [LiteAppMode.Lite]: 'Lite', [LiteAppMode.Pro]: 'Pro' };

/** The thumb makes room for the name of the mode, and ends under the emblem. */
function LiteAppModeSwitchToggle({ mode }: { mode: LiteAppMode }) {
  const isLite = mode === LiteAppMode.Lite;
  const track = useMove({
    frames: fadeFrames,
    delay: LITE_APP_MODE_SWITCH_TRACK_DELAY,
    duration: LITE_APP_MODE_SWITCH_TRACK_DURATION,
    easing: liteAppModeSwitchEaseInOut,
  });
  // Shared by thumb and emblem, so that the emblem fades in exactly while the thumb slides to its
  // place.
  const slide = {
    delay: LITE_APP_MODE_SWITCH_THUMB_DELAY,
    duration: LITE_APP_MODE_SWITCH_THUMB_DURATION,
    easing: liteAppModeSwitchEaseInOut,
  };
  // `left` below is where the thumb starts; the frames add 85 to either side. For lite it goes
  // from 93 to 8, for pro from 8 to 93, which leaves a margin of 8 in the track of 142 both times.
  const thumb = useMove({ ...slide, frames: thumbFrames(mode) });
  // The emblem doesn't slide: it stands where the thumb will end, centred on it. For lite that is
  // 8 + (41 - 28) / 2 = 14.5.
  const logo = useMove({ ...slide, frames: fadeFrames });
  return (
    <View ref={track} style={styles.track}>
      <View ref={thumb} style={[styles.thumb, { left: isLite ? 93 : 8 }]} />
      <View ref={logo} style={[styles.logo, { left: isLite ? 14.5 : 99.5 }]}>
        <SvgBullhead accentColor={THUMB_COLOR} height={22} mainColor={TRACK_COLOR} width={28} />
      </View>
      <View style={[styles.letters, isLite ? styles.lettersLite : styles.lettersPro]}>
        {[...NAMES[mode]].map((char, index) => (
          <LiteAppModeSwitchToggleLetter char={char} color={THUMB_COLOR} index={index} key={char} />
        ))}
      </View>
    </View>
  );
}

/** Ends by itself, whatever becomes of the switch behind it. */
export function LiteAppModeSwitchAnimationModal({
  payload,
  onResolve,
}: ModalProps<LiteAppMode, void>) {
  const resolve = useEffectEvent(() => onResolve());
  useEffect(() => {
    // Cleared on unmount, so that a modal closed early through `onClose` isn't resolved a second
    // time by the timer.
    const timer = setTimeout(resolve, LITE_APP_MODE_SWITCH_TOTAL_DURATION);
    return () => clearTimeout(timer);
  }, []);
  return (
    <ModalTransparent
      accessibilityLabel={t(`lite.appMode.switching.${payload}`)}
      onClose={() => onResolve()}
      stackAnimation="fade"
    >
      <LiteAppModeSwitchBackground mode={payload} />
      <View style={styles.center}>
        <LiteAppModeSwitchToggle mode={payload} />
      </View>
    </ModalTransparent>
  );
}

/**
 * The sizes depend on one another and on the thumb's travel. The padding of 49 is the margin of 8
 * plus the thumb's width of 41, which centres the name in the room that the thumb leaves free.
 */
const styles = Styles.create({
  center: { ...Styles.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  track: {
    backgroundColor: TRACK_COLOR,
    borderRadius: 28.5,
    height: 57,
    overflow: 'hidden',
    width: 142,
  },
  thumb: {
    backgroundColor: THUMB_COLOR,
    borderRadius: 20.5,
    height: 41,
    position: 'absolute',
    top: 8,
    width: 41,
  },
  logo: { position: 'absolute', top: 17.5 },
  letters: {
    ...Styles.absoluteFill,
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'center',
  },
  lettersLite: { paddingLeft: 49, paddingRight: 8 },
  lettersPro: { paddingLeft: 8, paddingRight: 49 },
  letter: { fontSize: 33, lineHeight: 37 },
});
