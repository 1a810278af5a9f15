/*
 * Lays the progress bars, the logo and the mute and close buttons over the slides. The number of
 * the current slide decides which bars are full, and the running bar follows the live share of its
 * time. Muting goes straight to the store, while closing is left to the owner.
 */
import Volume2 from 'lucide-react-native/icons/volume-2';
import VolumeX from 'lucide-react-native/icons/volume-x';
import X from 'lucide-react-native/icons/x';
import { useRef } from 'react';
import { View } from 'react-native';
import { colorWithOpacity, motion, Pressable, useLiveStyle, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { Live } from '#/shared/other/core/live';
import { highlightsStore } from '../../core/highlightsStore';
import { type HighlightsSurface, useHighlightsFrame } from './highlightsFrame';
import { HighlightsIcon } from './highlightsIcons';
import { highlightsPalette } from './highlightsLook';
import { HighlightsLogo } from './ornaments/HighlightsLogo';
import { highlightsContentBox } from './slides/HighlightsSlideColumn';

type HighlightsPlayerChromeProps = {
  count: number;
  /**
   * Bars before this one are full and bars after it are empty. With an index of 2 the first two
   * are full, and the third one runs or, if the slide isn't timed, is full at once.
   */
  index: number;
  /** Of the slide's time that has passed; a slide that waits has a full bar. */
  share: Live<number>;
  isTimed: boolean;
  /** Held stories show nothing but the slide. */
  isHidden: boolean;
  surface: HighlightsSurface;
  onClose: () => void;
};

/** The progress bars and buttons over every slide. */
export function HighlightsPlayerChrome(props: HighlightsPlayerChromeProps) {
  // Hidden chrome stays mounted with no opacity, so that it can fade both ways. It must then also
  // let go of touches, or invisible buttons would still answer.
  const { count, index, share, isTimed, isHidden, surface, onClose } = props;
  const frame = useHighlightsFrame();
  const { scale } = frame;
  const { left, top, width } = highlightsContentBox(frame);
  const { chrome, progress } = highlightsPalette(surface);
  const isMuted = useStore(highlightsStore, (state) => state.isMuted);
  return (
    <View
      pointerEvents={isHidden ? 'none' : 'box-none'}
      style={[
        { left, opacity: isHidden ? 0 : 1, position: 'absolute', top, width, zIndex: 2 },
        fade,
      ]}
    >
      <View
        aria-hidden
        pointerEvents="none"
        style={{ flexDirection: 'row', gap: 4 * scale, marginTop: 14 * scale }}
      >
        {Array.from({ length: count }, (_, place) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its slide's number
            key={place}
            style={{
              backgroundColor: colorWithOpacity(progress, 0.24),
              borderRadius: 1.5 * scale,
              flex: 1,
              height: 3 * scale,
              overflow: 'hidden',
            }}
          >
            {(place < index || (place === index && !isTimed)) && (
              <View style={{ backgroundColor: progress, height: '100%' }} />
            )}
            {place === index && isTimed && <ProgressFill color={progress} share={share} />}
          </View>
        ))}
      </View>
      <View
        pointerEvents="box-none"
        style={{
          alignItems: 'center',
          flexDirection: 'row',
          gap: 20 * scale,
          height: 44 * scale,
          marginTop: 6 * scale,
        }}
      >
        <View pointerEvents="none" style={{ flex: 1 }}>
          <HighlightsLogo height={18} surface={surface} />
        </View>
        <Pressable
          accessibilityLabel={t(isMuted ? 'highlights.player.unmute' : 'highlights.player.mute')}
          isControl
          onPress={() => highlightsStore.getState().toggleMute()}
          testID="Highlights/Mute"
        >
          <HighlightsIcon color={chrome} Icon={isMuted ? VolumeX : Volume2} size={22} />
        </Pressable>
        <Pressable
          accessibilityLabel={t('highlights.player.close')}
          isControl
          onPress={onClose}
          testID="Highlights/Close"
        >
          <HighlightsIcon color={chrome} Icon={X} size={24} />
        </Pressable>
      </View>
    </View>
  );
}

/**
 * Takes the live value and not a number, so its props needn't change while the time runs.
 */
function ProgressFill({ color, share }: { color: string; share: Live<number> }) {
  const fill = useRef<View>(null);
  // Moves a bar of full width instead of resizing it: a share of 0 puts it at -100%, 0.25 at -75%
  // and 1 at 0%. What sticks out on the left is cut off by the parent's hidden overflow, which
  // also keeps the ends round.
  useLiveStyle(fill, share, (value) => ({ transform: `translateX(${(value - 1) * 100}%)` }));
  return <View ref={fill} style={{ backgroundColor: color, height: '100%' }} />;
}

/**
 * Limited to opacity, so a change of the frame's size moves the chrome at once, without an
 * animation.
 */
const fade = motion({ transitionDuration: '180ms', transitionProperty: 'opacity' });
