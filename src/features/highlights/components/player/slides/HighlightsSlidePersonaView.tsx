/*
 * Tells the user which persona they are, with a short text and the number behind it. The persona
 * and its value are turned into a set of texts first; without them the slide draws nothing at all.
 * Label, name, text and number then enter one after another, with delays from 60 to 460. The
 * number stands in the flow of the column on Panels and is pinned to the bottom in the other
 * layouts.
 */
import { View } from 'react-native';
import { t } from '#/shared/localization/t';
import type { HighlightsSlideOf } from '../../../core/api/highlights';
import type { HighlightsSlideKind } from '../../../core/api/highlightsEnums';
import { highlightsFormatNumber } from '../../../utils/highlightsNumbers';
import { highlightsPersonaTexts } from '../../../utils/highlightsTexts';
import { HighlightsPieceItem } from '../HighlightsMoving';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsPalette } from '../highlightsContexts';
import { HighlightsLayout, HighlightsSide, useHighlightsFrame } from '../highlightsFrame';
import { HighlightsTextVariant } from '../highlightsTextSetting';
import { HighlightsTwigDecor } from '../ornaments/HighlightsTwig';
import {
  HIGHLIGHTS_TWIGS,
  HighlightsPiece,
  HighlightsSlideColumn,
  HighlightsTag,
} from './HighlightsSlideColumn';

type HighlightsSlidePersonaViewProps = {
  slide: HighlightsSlideOf<(typeof HighlightsSlideKind)['Persona']>;
};

export function HighlightsSlidePersonaView({ slide }: HighlightsSlidePersonaViewProps) {
  // Style lengths are multiplied by scale here, while margins and sizes given to the text
  // component are passed unscaled.
  const { layout, scale } = useHighlightsFrame();
  const palette = useHighlightsPalette();
  // These texts get the value as a number, while the figure at the bottom is formatted from the
  // value as it came.
  const texts = highlightsPersonaTexts(slide.persona, t, Number(slide.value));
  // Chooses text sizes and widths only. The place of the number block depends on Panels instead,
  // so Column shares the phone's pinned block but not its type sizes.
  const isPhone = layout === HighlightsLayout.Phone;
  // Comes after the hooks on purpose: React needs the same hooks in each render, so this return
  // must not move above them.
  if (!texts) return null;
  // The name's length varies with the persona, so it gets a fitHeight, 190 on a phone and 230
  // elsewhere, besides its size. The pinned number block is absolute and takes no room in the
  // column, so longer texts don't push it down. Number and unit, sized 44 and 18, are aligned on
  // their baseline so that they read as one line.
  return (
    <>
      <HighlightsTwigDecor place={HIGHLIGHTS_TWIGS[layout].right} side={HighlightsSide.Right} />
      <HighlightsSlideColumn>
        <HighlightsPiece>
          <HighlightsTag text={t('highlights.persona.tag')} />
        </HighlightsPiece>
        <HighlightsPiece delay={60}>
          <HighlightsText
            color={palette.label}
            marginTop={40}
            size={isPhone ? 18 : 22}
            variant={HighlightsTextVariant.Lead}
          >
            {texts.label}
          </HighlightsText>
        </HighlightsPiece>
        <HighlightsPiece delay={160}>
          <HighlightsText
            color={palette.accent}
            fitHeight={isPhone ? 190 : 230}
            font="MontserratExtraBold"
            marginTop={10}
            size={isPhone ? 58 : 76}
            style={{ textTransform: 'uppercase' }}
            variant={HighlightsTextVariant.Display}
          >
            {texts.name}
          </HighlightsText>
        </HighlightsPiece>
        <HighlightsPiece delay={280} style={{ maxWidth: (isPhone ? 330 : 460) * scale }}>
          <HighlightsText
            color={palette.text}
            marginTop={20}
            size={isPhone ? 18 : 20}
            variant={HighlightsTextVariant.Label}
          >
            {texts.text}
          </HighlightsText>
        </HighlightsPiece>
        <HighlightsPieceItem
          delay={460}
          style={
            layout === HighlightsLayout.Panels
              ? { marginTop: 26 * scale }
              : { bottom: 36 * scale, position: 'absolute' }
          }
        >
          <View style={{ alignItems: 'baseline', flexDirection: 'row', gap: 10 * scale }}>
            <HighlightsText
              color={palette.text}
              font="MontserratExtraBold"
              size={44}
              variant={HighlightsTextVariant.Display}
            >
              {highlightsFormatNumber(slide.value)}
            </HighlightsText>
            <HighlightsText color={palette.label} size={18} variant={HighlightsTextVariant.Label}>
              {texts.unit}
            </HighlightsText>
          </View>
        </HighlightsPieceItem>
      </HighlightsSlideColumn>
    </>
  );
}
