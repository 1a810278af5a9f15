/*
 * Shows up to three categories as rows with an icon, a name, a percentage and a bar. The view
 * takes them in the order they come in and measures the bars by the first one, while the
 * percentage comes from the category's own ratio. The rows enter one after another, and nothing is
 * kept between renders.
 */
import { View } from 'react-native';
import {
  cryptoCardTransactionCategoryIconVariant,
  cryptoCardTransactionCategoryName,
} from '#/features/cryptoCard/components/cryptoCardCategories';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import type { HighlightsSlideOf } from '../../../core/api/highlights';
import type { HighlightsSlideKind } from '../../../core/api/highlightsEnums';
import { highlightsPercent } from '../../../utils/highlightsNumbers';
import { highlightsZephraCategoryDescription } from '../../../utils/highlightsTexts';
import { HighlightsPieceItem } from '../HighlightsMoving';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsPalette } from '../highlightsContexts';
import { HighlightsLayout, useHighlightsFrame } from '../highlightsFrame';
import { HighlightsIconDisc } from '../highlightsIcons';
import { HighlightsTextVariant } from '../highlightsTextSetting';
import {
  HighlightsSlideAside,
  HighlightsSlideColumn,
  HighlightsSlideLead,
} from './HighlightsSlideColumn';

/**
 * The enum is imported as a type alone, so its member's type is reached through typeof and no
 * import is left at run time.
 */
type Slide = HighlightsSlideOf<(typeof HighlightsSlideKind)['ZephraTop']>;
type Category = Slide['categories'][number];

/**
 * Later categories are left out of the rows, and nothing sums them up.
 */
const SHOWN = 3;

/**
 * The categories aren't sorted here, so the largest must come first: a larger one further down
 * would ask for a bar wider than its line, and the track would clip it.
 */
export function HighlightsSlideZephraTopView({ slide: { categories } }: { slide: Slide }) {
  const { layout } = useHighlightsFrame();
  // Undefined for an empty list. No row is drawn then, so the fallback of 1 below serves the type
  // checker.
  const most = categories[0];
  // Ratios of 0.4, 0.3 and 0.1 give shares of 1, 0.75 and 0.25. The rows start at 200, 340 and 480
  // ms.
  return (
    <HighlightsSlideColumn>
      <HighlightsSlideLead
        lead={t('highlights.zephraTop.lead')}
        tag={t('highlights.zephraTop.tag')}
      />
      <HighlightsSlideAside gap={layout === HighlightsLayout.Panels ? 22 : 34} marginTop={44}>
        {categories.slice(0, SHOWN).map((category, index) => (
          <HighlightsPieceItem delay={200 + index * 140} key={category.id}>
            <CategoryRow
              category={category}
              // The longest bar fills its line; the others are measured by it.
              share={new Decimal(category.ratio).div(most?.ratio ?? 1).toNumber()}
            />
          </HighlightsPieceItem>
        ))}
      </HighlightsSlideAside>
    </HighlightsSlideColumn>
  );
}

/**
 * The two numbers differ on purpose: ratio is what the text tells, share is only the bar's length
 * against the first row. A share of 0.75 fills 75% of the track.
 */
function CategoryRow({ category: { id, ratio }, share }: { category: Category; share: number }) {
  const { scale } = useHighlightsFrame();
  const palette = useHighlightsPalette();
  // The name takes the room that the percentage leaves and is cut to one line, so a long name
  // can't push the number out.
  return (
    <View style={{ flexDirection: 'row', gap: 14 * scale }}>
      <HighlightsIconDisc Icon={cryptoCardTransactionCategoryIconVariant(id)} size={28} />
      <View style={{ flex: 1 }}>
        <View style={{ alignItems: 'baseline', flexDirection: 'row', gap: 8 * scale }}>
          <View style={{ flex: 1 }}>
            <HighlightsText
              color={palette.text}
              font="InterSemiBold"
              numberOfLines={1}
              size={18}
              variant={HighlightsTextVariant.Row}
            >
              {cryptoCardTransactionCategoryName(id)}
            </HighlightsText>
          </View>
          <HighlightsText
            color={palette.accent}
            font="MontserratExtraBold"
            size={30}
            variant={HighlightsTextVariant.Display}
          >
            {formatPercent(highlightsPercent(ratio), { prec: 1 })}
          </HighlightsText>
        </View>
        <HighlightsText
          color={palette.caption}
          marginTop={2}
          numberOfLines={1}
          size={14}
          variant={HighlightsTextVariant.Label}
        >
          {highlightsZephraCategoryDescription(id)}
        </HighlightsText>
        <View
          style={{
            backgroundColor: palette.card,
            borderRadius: 3 * scale,
            height: 6 * scale,
            marginTop: 8 * scale,
            overflow: 'hidden',
          }}
        >
          <View
            style={{
              backgroundColor: palette.accent,
              borderRadius: 3 * scale,
              height: '100%',
              width: `${share * 100}%`,
            }}
          />
        </View>
      </View>
    </View>
  );
}
