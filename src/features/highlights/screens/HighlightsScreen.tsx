/*
 * Loads the story and its tree, cuts both to the user's region and hands them to the player. When
 * the screen was opened by a tap, an opening animation runs above the content and moves `phase`
 * along through its callbacks. The player is told to open only when the navigation movement has
 * ended and the animation has let go. `useStory` sits in the screen rather than in `Content`,
 * because the animation also needs to know about loading and the first slide's surface.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import {
  ScreenName,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotFound,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationIsTransitioned } from '#/shared/navigation/core/useNavigationIsTransitioned';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { HighlightsPlayer } from '../components/player/HighlightsPlayer';
import { HighlightsSparkSpritesContext } from '../components/player/highlightsContexts';
import { HighlightsSurface } from '../components/player/highlightsFrame';
import {
  highlightsSlideSurface,
  highlightsStartIndex,
} from '../components/player/highlightsSlideRules';
import { HighlightsOpening } from '../components/player/ornaments/HighlightsOpening';
import { useHighlightsSparkSpritesMake } from '../components/player/ornaments/highlightsTextures';
import { HighlightsTreeTexturesProvider } from '../components/player/tree/highlightsTreeTextures';
import { highlightsQuery, highlightsTreeQuery } from '../core/api/highlights';
import { highlightsForRegion, highlightsTreeForRegion } from '../core/highlightsForRegion';
import { highlightsOpeningOrigin } from '../core/highlightsOpeningOrigin';
import { highlightsStore } from '../core/highlightsStore';
import { highlightsCaptureOpen } from '../utils/highlightsCapture';

/**
 * The phases go from `Flood` to `Done` in the order written. In `Flood` the content is invisible;
 * in `Covered` the animation waits for loading to end; from `Released` on the player may open
 * while the animation finishes.
 */
const HighlightsOpeningPhase = {
  Flood: 'flood',
  Covered: 'covered',
  Released: 'released',
  Done: 'done',
} as const;
type HighlightsOpeningPhase = EnumValue<typeof HighlightsOpeningPhase>;

const { Covered, Done, Flood, Released } = HighlightsOpeningPhase;

export function HighlightsScreen() {
  const { params } = useRoute<'Highlights'>();
  // Kept in state because `highlightsOpeningOrigin` makes a new object on each call. A fresh one
  // per render would run the capture effect below again and report another opening each time.
  const [origin] = useState(() => highlightsOpeningOrigin(params?.originX, params?.originY));
  const isStill = useReducedMotion();
  // Without an origin, or with reduced motion, there is no animation to call back, so the phase
  // has to start at its end. Otherwise `isOpened` would never become true.
  const [phase, setPhase] = useState<HighlightsOpeningPhase>(origin && !isStill ? Flood : Done);
  const isShown = useIsShown();
  const sprites = useHighlightsSparkSpritesMake();
  const story = useStory();
  // The story stays opened once the comet has gone; without one, it waits for the screen alone.
  const isOpened = isShown && (phase === Released || phase === Done);

  useEffect(() => highlightsCaptureOpen(Boolean(origin)), [origin]);

  // The opening comes after the content, so it is drawn above it.
  return (
    <HighlightsSparkSpritesContext value={sprites}>
      <View style={[Styles.absoluteFill, phase === Flood && styles.unseen]}>
        <Content isOpened={isOpened} story={story} />
      </View>
      {origin && phase !== Done && (
        <HighlightsOpening
          isFlash={story.surface !== HighlightsSurface.Dark}
          isLeaving={phase !== Flood && !story.isLoading}
          onCovered={() => setPhase(Covered)}
          onDone={() => setPhase(Done)}
          onRelease={() => setPhase(Released)}
          origin={origin}
        />
      )}
    </HighlightsSparkSpritesContext>
  );
}

function useStory() {
  const features = useAppFeatures();
  const isLoggedIn = useIsLoggedIn();
  const highlightsLoad = useQuery(highlightsQuery());
  const treeLoad = useQuery(highlightsTreeQuery());
  // By the next time the user may have taken a step.
  useEffect(() => () => void queryInvalidate(highlightsTreeQuery()), []);

  // During loading this is undefined, which gives an empty list of slides and no first one.
  const highlights = highlightsLoad.data && highlightsForRegion(highlightsLoad.data, features);
  const slides = highlights?.slides ?? [];
  // The surface is that of the slide the story starts with, which may differ when the tree is
  // already lit. The store is read without subscribing, so lighting the tree doesn't render this
  // screen again.
  const first = slides[highlightsStartIndex(slides, highlightsStore.getState().isTreeLit)];
  return {
    highlights,
    isLoading: isLoggedIn && (highlightsLoad.isLoading || treeLoad.isLoading),
    isLoggedIn,
    /** Undefined for a story without slides. */
    surface: first && highlightsSlideSurface(first.type),
    tree: treeLoad.data && highlightsTreeForRegion(treeLoad.data, features, isLiteMode()),
  };
}

type ContentProps = { isOpened: boolean; story: ReturnType<typeof useStory> };

function Content({ isOpened, story }: ContentProps): ReactNode {
  const navigation = useNavigation();
  // Held here because the player reports the need while the provider around it has to act on it.
  const [isTreeNeeded, setIsTreeNeeded] = useState(false);
  const { highlights, isLoading, isLoggedIn, surface, tree } = story;

  // The order matters: a signed-out user is never shown as loading, and missing data means an
  // error only after loading has ended.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (isLoading) return <ScreenStateLoading />;
  // Without `surface` no slide is left, perhaps because the region offers none of them.
  if (!highlights || !surface || !tree) {
    return (
      <ScreenStateNotFound text={t('highlights.error.text')} title={t('highlights.error.title')} />
    );
  }
  return (
    <HighlightsTreeTexturesProvider isNeeded={isTreeNeeded}>
      <ScreenName>{t('highlights.name')}</ScreenName>
      <HighlightsPlayer
        highlights={highlights}
        isOpened={isOpened}
        onClose={() => navigation.goBack()}
        onTreeNeeded={setIsTreeNeeded}
        tree={tree}
      />
    </HighlightsTreeTexturesProvider>
  );
}

/** True from the end of the screen's opening movement on. */
function useIsShown(): boolean {
  const isTransitioned = useNavigationIsTransitioned();
  // Starts from the current value, so a screen that has already arrived doesn't render once as not
  // shown.
  const [isShown, setIsShown] = useState(() => isTransitioned.get());
  useEffect(() => {
    // Sets true only. When the transition value falls back later, the story stays shown.
    const see = () => isTransitioned.get() && setIsShown(true);
    // Catches a transition that ended between the render and this effect, of which the listener
    // would hear nothing.
    see();
    return isTransitioned.listen(see);
  }, [isTransitioned]);
  return isShown;
}

/**
 * Opacity hides the content but keeps it mounted, so it can get ready under the animation.
 */
const styles = Styles.create({ unseen: { opacity: 0 } });
