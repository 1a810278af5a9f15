/*
 * Draws one slide of the story over the whole of its parent, decor first and the slide's own view
 * above it. The kind of the slide decides two things: the palette, by way of its surface, and the
 * view, which `viewOf` picks. Palette, shown state and leaving state go down as contexts, so the
 * views get just the slide as a prop. A kind that `viewOf` doesn't know is drawn by the caller's
 * `controls`.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { inertProps } from '#/platform/focus';
import { Styles } from '#/shared/designSystem';
import type { HighlightsSlideRecord } from '../../core/api/highlights';
import { HighlightsSlideKind } from '../../core/api/highlightsEnums';
import {
  HighlightsLeavingContext,
  HighlightsPaletteContext,
  HighlightsShownContext,
} from './highlightsContexts';
import { highlightsPalette } from './highlightsLook';
import { highlightsSlideSurface } from './highlightsSlideRules';
import { HighlightsSlideCoverView } from './slides/HighlightsSlideCoverView';
import { HighlightsSlideDecor } from './slides/HighlightsSlideDecor';
import { HighlightsSlidePersonaView } from './slides/HighlightsSlidePersonaView';
import { HighlightsSlideProductsView } from './slides/HighlightsSlideProductsView';
import { HighlightsSlideZephraTopView } from './slides/HighlightsSlideZephraTopView';
import {
  HighlightsSlideActivityView,
  HighlightsSlideAutoInvestView,
  HighlightsSlideJoinedView,
  HighlightsSlideLendingView,
  HighlightsSlidePotentialView,
  HighlightsSlideReferralView,
  HighlightsSlideTradeView,
  HighlightsSlideZephraView,
} from './slides/statSlides';

type HighlightsSlideProps = {
  slide: HighlightsSlideRecord;
  /** Another slide has taken over; this one plays its exits. */
  isLeaving: boolean;
  /**
   * Not enough by itself: a leaving slide counts as not shown even while this is true, which stops
   * the frame callbacks of `useHighlightsFrames` below it.
   */
  isShown: boolean;
  /** The views of the slides that the user acts on. */
  controls: (slide: HighlightsSlideRecord) => ReactNode;
};

export function HighlightsSlide({ slide, isLeaving, isShown, controls }: HighlightsSlideProps) {
  // While it leaves, the slide takes no touches and gives up its `testID`, so a search by that id
  // doesn't find the outgoing slide. At other times `box-none` lets touches pass through the bare
  // container but still reach its children.
  return (
    <View
      {...inertProps(isLeaving)}
      pointerEvents={isLeaving ? 'none' : 'box-none'}
      style={Styles.absoluteFill}
      testID={isLeaving ? undefined : `HighlightsSlide/${slide.type}`}
    >
      <HighlightsPaletteContext value={highlightsPalette(highlightsSlideSurface(slide.type))}>
        <HighlightsShownContext value={isShown && !isLeaving}>
          <HighlightsLeavingContext value={isLeaving}>
            <HighlightsSlideDecor kind={slide.type} />
            {viewOf(slide) ?? controls(slide)}
          </HighlightsLeavingContext>
        </HighlightsShownContext>
      </HighlightsPaletteContext>
    </View>
  );
}

/**
 * Undefined means that the kind has no view here. The `??` in `HighlightsSlide` tests the element
 * and not what it renders, so a view that draws nothing still keeps `controls` from being called.
 */
function viewOf(slide: HighlightsSlideRecord): ReactNode {
  switch (slide.type) {
    case HighlightsSlideKind.Activity:
      return <HighlightsSlideActivityView slide={slide} />;
    case HighlightsSlideKind.AutoInvest:
      return <HighlightsSlideAutoInvestView slide={slide} />;
    case HighlightsSlideKind.Cover:
      return <HighlightsSlideCoverView slide={slide} />;
    case HighlightsSlideKind.Joined:
      return <HighlightsSlideJoinedView slide={slide} />;
    case HighlightsSlideKind.Lending:
      return <HighlightsSlideLendingView slide={slide} />;
    case HighlightsSlideKind.Persona:
      return <HighlightsSlidePersonaView slide={slide} />;
    case HighlightsSlideKind.Potential:
      return <HighlightsSlidePotentialView slide={slide} />;
    case HighlightsSlideKind.Products:
      return <HighlightsSlideProductsView slide={slide} />;
    case HighlightsSlideKind.Referral:
      return <HighlightsSlideReferralView slide={slide} />;
    case HighlightsSlideKind.Trade:
      return <HighlightsSlideTradeView slide={slide} />;
    case HighlightsSlideKind.Zephra:
      return <HighlightsSlideZephraView slide={slide} />;
    case HighlightsSlideKind.ZephraTop:
      return <HighlightsSlideZephraTopView slide={slide} />;
    // A new kind without a case of its own ends here without a type error, and so goes to
    // `controls`.
    default:
      return undefined;
  }
}
