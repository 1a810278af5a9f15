/*
 * Puts a story on the screen: it joins the state of the story with the touches, the music, the
 * shared scenery and the chrome around the slides. `useHighlightsStory` decides which slide is
 * shown and which one is leaving; the player tells it when to pause and passes taps, answers and
 * choices back to it. Slides are mounted once the player is opened and the number fonts are
 * settled, within the contexts they read.
 */
import { type ReactNode, use, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { fontLoad } from '#/platform/fonts';
import { keepAwake } from '#/platform/keepAwake';
import { useAppState } from '#/platform/useAppState';
import {
  backgroundImageStyle,
  FONT_MONTSERRAT_EXTRABOLD,
  PinActiveContext,
  Styles,
  SystemBars,
  useStore,
} from '#/shared/designSystem';
import { useTilt } from '#/shared/designSystem/components/hooks/useTilt';
import {
  TouchPause,
  useTouchPause,
} from '#/shared/designSystem/components/pressable/useTouchPause';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { liveFrom } from '#/shared/other/core/live';
import { highlightsPicture } from '../../art/pictures';
import type {
  HighlightsRecord,
  HighlightsSlideRecord,
  HighlightsTreeRecord,
} from '../../core/api/highlights';
import { HighlightsSlideKind } from '../../core/api/highlightsEnums';
import { highlightsStore } from '../../core/highlightsStore';
import { highlightsNumberFonts } from '../../utils/highlightsNumbers';
import { HighlightsPlayerChrome } from './HighlightsPlayerChrome';
import { HighlightsSlide } from './HighlightsSlide';
import { HighlightsTapZones } from './HighlightsTapZones';
import {
  HighlightsDirectionContext,
  HighlightsNumberFontsContext,
  HighlightsTiltContext,
  HighlightsTwigImagesContext,
} from './highlightsContexts';
import { HighlightsLayout, HighlightsSurface, useHighlightsFrame } from './highlightsFrame';
import { type HighlightsPalette, highlightsPalette } from './highlightsLook';
import { highlightsSlideIsTimed } from './highlightsSlideRules';
import { HighlightsWipe } from './ornaments/HighlightsWipe';
import { useHighlightsDecodedImage } from './ornaments/highlightsTextures';
import { HighlightsSlideGoalView } from './slides/HighlightsSlideGoalView';
import { HighlightsSlidePairQuizView } from './slides/HighlightsSlidePairQuizView';
import { HighlightsSlideTreeView } from './slides/HighlightsSlideTreeView';
import { useHighlightsMusic } from './useHighlightsMusic';
import { useHighlightsStory } from './useHighlightsStory';

type HighlightsPlayerProps = {
  highlights: HighlightsRecord;
  tree: HighlightsTreeRecord;
  /** Until then the story is in place but doesn't begin. */
  isOpened: boolean;
  onClose: () => void;
  /** Whether the pictures of the tree must be there. */
  onTreeNeeded: (isNeeded: boolean) => void;
};

export function HighlightsPlayer(props: HighlightsPlayerProps) {
  const { highlights, tree, isOpened, onClose, onTreeNeeded } = props;
  const [isPressed, setIsPressed] = useState(false);
  // Holding hides the chrome, stops the music and tells the slide that it isn't shown. It doesn't
  // pause the story by itself; `isPressed` does that.
  const [isHeld, setIsHeld] = useState(false);
  const [isSharing, setIsSharing] = useState(false);
  const fonts = useNumberFonts();
  const isPinActive = use(PinActiveContext);
  const isCovered = useIsLazy();
  const isHidden = useAppState().appState !== 'active';
  // Counts the reasons from outside the story: not opened yet, fonts not settled, a PIN prompt, a
  // screen on top or an app in the background. Any one of them pauses the story, stops the music
  // and lets the screen sleep.
  const isShown = isOpened && fonts !== undefined && !isPinActive && !isCovered && !isHidden;

  const story = useHighlightsStory({
    highlights,
    isPaused: !isShown || isPressed || isSharing,
    onTreeNeeded,
  });
  // `visit` and `leaving.visit` serve as keys of the slides. When the number of the current slide
  // moves on to `leaving`, React keeps that slide mounted and it plays its exit, while the new
  // number mounts a fresh slide beside it.
  const { direction, goals, index, leaving, quiz, slides, surface, visit, wipe } = story;
  const slide = slides[index]!;
  const palette = highlightsPalette(surface);

  // What `keepAwake` returns becomes the effect's cleanup, so it runs when the story is hidden or
  // the player goes away.
  useEffect(() => (isShown ? keepAwake() : undefined), [isShown]);
  const isMuted = useStore(highlightsStore, ({ isMuted }) => isMuted);
  useHighlightsMusic(isShown && !isMuted && !isHeld && !isSharing);

  // Handed to the current slide and the leaving one alike, so it must go by the slide it is given
  // and not by `slide`.
  const controls = (shown: HighlightsSlideRecord): ReactNode => {
    switch (shown.type) {
      case HighlightsSlideKind.PairQuiz:
        return (
          <HighlightsSlidePairQuizView onAnswer={story.revealQuiz} quiz={quiz} slide={shown} />
        );
      case HighlightsSlideKind.Goal:
        return <HighlightsSlideGoalView choice={goals} onSend={story.goalsSend} />;
      case HighlightsSlideKind.Tree:
        // What was sent during this story is spread last and so wins over what the record brought
        // along.
        return (
          <HighlightsSlideTreeView
            highlights={{ ...highlights, share: { ...highlights.share, ...goals.sent } }}
            onSharingChange={setIsSharing}
            slide={shown}
            tree={tree}
          />
        );
      default:
        return null;
    }
  };
  // Calls `controls` just to learn whether there are any; the elements made here are thrown away.
  // A new kind of slide that returns something there also puts the tap zones under the page and
  // gets the touch pause.
  const hasControls = controls(slide) !== null;
  // The band still uncovers what is asked. Taps that only turn the pages never wait.
  const page = useRef<View>(null);
  useTouchPause(page, hasControls && visit, hasControls ? TouchPause.Confirmation : 0);

  return (
    <View style={styles.player}>
      <SystemBars
        barStyle={surface === HighlightsSurface.Dark ? 'light-content' : 'dark-content'}
      />
      <Background palette={palette} />
      <View ref={page} style={Styles.absoluteFill}>
        <HighlightsTapZones
          isOverPage={!hasControls}
          onBack={story.back}
          onHeldChange={setIsHeld}
          onNext={story.next}
          onPressedChange={setIsPressed}
        />
        {isOpened && fonts && (
          <HighlightsNumberFontsContext value={fonts}>
            <HighlightsDirectionContext value={direction}>
              <Scenery>
                {leaving && (
                  <HighlightsSlide
                    controls={controls}
                    isLeaving
                    isShown={false}
                    key={leaving.visit}
                    slide={slides[leaving.index]!}
                  />
                )}
                <HighlightsSlide
                  controls={controls}
                  isLeaving={false}
                  isShown={isShown && !isHeld}
                  key={visit}
                  slide={slide}
                />
              </Scenery>
            </HighlightsDirectionContext>
          </HighlightsNumberFontsContext>
        )}
      </View>
      <HighlightsPlayerChrome
        count={slides.length}
        index={index}
        isHidden={isHeld}
        isTimed={highlightsSlideIsTimed(slide.type)}
        onClose={() => {
          // Has to come first: `onClose` may take the player away, and the story should still be
          // in place when it is told.
          story.captureClose();
          onClose();
        }}
        share={story.share}
        surface={surface}
      />
      <HighlightsWipe end={wipe.end} start={wipe.start} />
    </View>
  );
}

/**
 * The gradient ends in the flat colour that lies below it, so it fades out without an edge.
 */
function Background({ palette }: { palette: HighlightsPalette }) {
  const { background, backgroundGlow } = palette;
  return (
    <View
      pointerEvents="none"
      style={[
        Styles.absoluteFill,
        { backgroundColor: background },
        backgroundImageStyle(
          `radial-gradient(120% 60% at 80% 12%, ${backgroundGlow} 0%, ${background} 100%)`,
        ),
      ]}
    />
  );
}

/** What all slides share: the tilt of the phone and the pictures of the twigs. */
function Scenery({ children }: { children: ReactNode }) {
  const rotation = useTilt({ max: 1, sensitivity: 1.2 });
  // Kept in state so that the context's value stays the same object across renders.
  // `useHighlightsPaint` demands that of the values it follows, and the movement itself comes
  // through listening.
  const [tilt] = useState(() =>
    liveFrom([rotation], () => ({ x: rotation.get().roll, y: rotation.get().pitch })),
  );
  // Only tablets show the bough, and that on the very first slide.
  const isPhone = useHighlightsFrame().layout === HighlightsLayout.Phone;
  // The hook is called on phones too, with undefined, because hooks must run in the same order on
  // every render.
  const top = useHighlightsDecodedImage(isPhone ? undefined : highlightsPicture('branchTop'));
  // The cover's one first: they are painted one after another.
  const left = useHighlightsDecodedImage(highlightsPicture('branchLeft'));
  const right = useHighlightsDecodedImage(highlightsPicture('branchRight'));
  return (
    <HighlightsTiltContext value={tilt}>
      <HighlightsTwigImagesContext value={{ left, right, top }}>
        {children}
      </HighlightsTwigImagesContext>
    </HighlightsTiltContext>
  );
}

const FONT_SIZE = 100;

/** Undefined until the face has arrived, or can't: then the system's own is measured. */
function useNumberFonts() {
  const [fonts, setFonts] = useState<ReturnType<typeof highlightsNumberFonts>>();
  // Success and failure both lead to `ready`. Without the second one a font that can't be loaded
  // would leave `fonts` undefined, and the story would never begin.
  useEffect(() => {
    const ready = () => setFonts(highlightsNumberFonts(FONT_MONTSERRAT_EXTRABOLD));
    fontLoad(FONT_MONTSERRAT_EXTRABOLD, FONT_SIZE).then(ready, ready);
  }, []);
  return fonts;
}

/**
 * Clips what slides past the edges while pages change.
 */
const styles = Styles.create({
  player: { ...Styles.absoluteFill, overflow: 'hidden', userSelect: 'none' },
});
