/*
 * Draws the opening slide: a tag, a greeting, the title, a large year and two closing lines, over
 * a twig or bough on the left and a hanging star on the right. The layout from the frame picks the
 * ornament places and text sizes, and style lengths are multiplied by the frame's scale. Growing
 * delays (90, 190, 420, 620) bring the texts in from top to bottom. The slide keeps no state; only
 * the nickname comes from its data.
 */
import { View } from 'react-native';
import { t } from '#/shared/localization/t';
import type { HighlightsSlideOf } from '../../../core/api/highlights';
import type { HighlightsSlideKind } from '../../../core/api/highlightsEnums';
import { highlightsNumberSize } from '../../../utils/highlightsNumbers';
import { HighlightsCanvas } from '../HighlightsCanvas';
import { HighlightsPieceItem } from '../HighlightsMoving';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsNumberFonts, useHighlightsPalette } from '../highlightsContexts';
import { HighlightsLayout, HighlightsSide, useHighlightsFrame } from '../highlightsFrame';
import { HighlightsTextVariant } from '../highlightsTextSetting';
import { HighlightsHangingStar } from '../ornaments/HighlightsHangs';
import {
  HighlightsDecor,
  HighlightsTwigDecor,
  type HighlightsTwigPlace,
} from '../ornaments/HighlightsTwig';
import { HighlightsPiece, HighlightsSlideColumn, HighlightsTag } from './HighlightsSlideColumn';

/**
 * Kept as text, not a number, since the same string is measured for its font size and then
 * printed.
 */
const YEAR = '2026';

/** Where the star hangs, clear of the texts. */
const STARS: Record<HighlightsLayout, { tipX: number; tipY: number; width: number }> = {
  [HighlightsLayout.Column]: { tipX: 540, tipY: 150, width: 150 },
  [HighlightsLayout.Panels]: { tipX: 690, tipY: 190, width: 150 },
  [HighlightsLayout.Phone]: { tipX: 329, tipY: 122, width: 94 },
};

/** A phone has no room for one between the buttons of the story. */
const BOUGHS: Partial<Record<HighlightsLayout, HighlightsTwigPlace>> = {
  [HighlightsLayout.Column]: { opacity: 1, overhang: -262, pivot: 0, top: -40, width: 290 },
  [HighlightsLayout.Panels]: { opacity: 1, overhang: -410, pivot: 0, top: -40, width: 350 },
};

/** There a twig reaches in between the year and the stroke. */
const TWIG: HighlightsTwigPlace = { opacity: 1, overhang: 56, pivot: 0.3, top: 384, width: 244 };

/**
 * HighlightsSlideKind is imported as a type only, so typeof picks the Cover member for the
 * compiler without loading the enum at run time.
 */
type HighlightsSlideCoverViewProps = {
  slide: HighlightsSlideOf<(typeof HighlightsSlideKind)['Cover']>;
};

/** The title of the film. */
export function HighlightsSlideCoverView({ slide: { nickname } }: HighlightsSlideCoverViewProps) {
  // Lengths in styles are multiplied by scale here, while text sizes and ornament places are
  // handed over unscaled. The top value is needed only to extend the star's canvas upwards.
  const { layout, scale, top } = useHighlightsFrame();
  const { label, text } = useHighlightsPalette();
  // The fonts go into the size calculation for the year, so its size is known before the text is
  // laid out.
  const fonts = useHighlightsNumberFonts();
  const isPhone = layout === HighlightsLayout.Phone;
  // Undefined on a phone, where the smaller twig is drawn instead. Exactly one of the two shows on
  // the left in each layout.
  const bough = BOUGHS[layout];
  const star = STARS[layout];
  // The star's canvas starts above row 0 by top, divided by scale to match the unscaled star
  // places, and ends one star width below the tip: 122 + 94 = 216 on a phone. The greeting is held
  // to one line, so a long nickname can't push the year down. The year's line height is 0.86 of
  // its size, so a size of 100 gives 86; both come from the same call and must change together.
  return (
    <>
      {bough && <HighlightsTwigDecor isBough place={bough} side={HighlightsSide.Left} />}
      {isPhone && <HighlightsTwigDecor place={TWIG} side={HighlightsSide.Left} />}
      <HighlightsDecor side={HighlightsSide.Right}>
        <HighlightsCanvas rows={{ from: -top / scale, to: star.tipY + star.width }}>
          <HighlightsHangingStar {...star} />
        </HighlightsCanvas>
      </HighlightsDecor>
      <HighlightsSlideColumn>
        <HighlightsPiece>
          <HighlightsTag text={t('highlights.cover.tag')} />
        </HighlightsPiece>
        <HighlightsPiece delay={90} style={{ maxWidth: (isPhone ? 252 : 420) * scale }}>
          <HighlightsText
            color={text}
            font="InterSemiBold"
            marginTop={isPhone ? 26 : 22}
            numberOfLines={1}
            size={isPhone ? 26 : 34}
            variant={HighlightsTextVariant.Lead}
          >
            {nickname
              ? t('highlights.cover.greeting', { nickname })
              : t('highlights.cover.greetingNoName')}
          </HighlightsText>
          <HighlightsText
            color={text}
            font="InterSemiBold"
            size={isPhone ? 26 : 34}
            variant={HighlightsTextVariant.Lead}
          >
            {t('highlights.cover.title')}
          </HighlightsText>
        </HighlightsPiece>
        <HighlightsPiece delay={190} style={{ marginTop: 18 * scale }}>
          <HighlightsText
            color={text}
            font="MontserratExtraBold"
            lineHeight={highlightsNumberSize(YEAR, false, fonts, layout, 168) * 0.86}
            size={highlightsNumberSize(YEAR, false, fonts, layout, 168)}
            variant={HighlightsTextVariant.Display}
          >
            {YEAR}
          </HighlightsText>
        </HighlightsPiece>
        <View
          // On a tablet the stroke begins in the corner below.
          style={isPhone ? { bottom: 36 * scale, position: 'absolute' } : { marginTop: 30 * scale }}
        >
          <HighlightsPieceItem delay={420} style={{ maxWidth: 260 * scale }}>
            <HighlightsText
              color={text}
              font="InterSemiBold"
              size={18}
              variant={HighlightsTextVariant.Lead}
            >
              {t('highlights.cover.text')}
            </HighlightsText>
          </HighlightsPieceItem>
          <HighlightsPieceItem delay={620}>
            <HighlightsText
              color={label}
              marginTop={8}
              size={14}
              variant={HighlightsTextVariant.Label}
            >
              {t('highlights.cover.hint')}
            </HighlightsText>
          </HighlightsPieceItem>
        </View>
      </HighlightsSlideColumn>
    </>
  );
}
