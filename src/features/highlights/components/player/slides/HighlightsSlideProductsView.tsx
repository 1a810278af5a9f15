/*
 * Lists the products of the slide as cards in a wrapping grid, under a lead and a line with their
 * count. The layout sets two or three columns, and each card enters by its place in the list. Gaps
 * are made of padding inside the cells, which lets the cell widths add up to a full line. A card
 * looks up its own icon, name and text from the product alone.
 */
import { View } from 'react-native';
import { t } from '#/shared/localization/t';
import type { HighlightsSlideOf } from '../../../core/api/highlights';
import type { HighlightsProduct, HighlightsSlideKind } from '../../../core/api/highlightsEnums';
import { highlightsProductName, highlightsProductText } from '../../../utils/highlightsTexts';
import { HighlightsMoving } from '../HighlightsMoving';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsPalette } from '../highlightsContexts';
import { HighlightsLayout, useHighlightsFrame } from '../highlightsFrame';
import { HighlightsIconDisc, highlightsProductIcon } from '../highlightsIcons';
import { highlightsBubbleEntering } from '../highlightsPresets';
import { HighlightsTextVariant } from '../highlightsTextSetting';
import {
  HighlightsPiece,
  HighlightsSlideColumn,
  HighlightsSlideLead,
} from './HighlightsSlideColumn';

type HighlightsSlideProductsViewProps = {
  slide: HighlightsSlideOf<(typeof HighlightsSlideKind)['Products']>;
};

export function HighlightsSlideProductsView({ slide }: HighlightsSlideProductsViewProps) {
  const { layout, scale } = useHighlightsFrame();
  const { label } = useHighlightsPalette();
  // Each product serves as a React key, so the list must not hold one twice. Its length also goes
  // into the title as the count.
  const { products } = slide;
  // Sets the cell width: 50% for two columns, about 33.3% for three.
  const columns = layout === HighlightsLayout.Phone ? 2 : 3;
  // Each cell pads itself by half of this, so neighbours stand a full gap apart. At scale 1 that
  // is 5 + 5 = 10, and the row's side margins of -5 cancel the outer padding so the cards meet the
  // column's edges. A flex gap would come on top of widths that already fill the line and make the
  // last cell wrap.
  const gap = 10 * scale;
  // Cells grow to fill a line that isn't full. With three columns, seven products leave one card
  // that takes the whole last line, and eight leave two that take half each.
  return (
    <HighlightsSlideColumn>
      <HighlightsSlideLead
        lead={t('highlights.products.lead')}
        tag={t('highlights.products.tag')}
      />
      <HighlightsPiece delay={120}>
        <HighlightsText color={label} marginTop={8} size={16} variant={HighlightsTextVariant.Label}>
          {t('highlights.products.title', { count: products.length })}
        </HighlightsText>
      </HighlightsPiece>
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          marginHorizontal: -gap / 2,
          marginTop: (layout === HighlightsLayout.Panels ? 14 : 24) * scale,
        }}
      >
        {products.map((product, index) => (
          <HighlightsMoving
            entering={highlightsBubbleEntering(index)}
            key={product}
            // A last one that is alone in its line takes all of it.
            style={{ flexGrow: 1, padding: gap / 2, width: `${100 / columns}%` }}
          >
            <ProductCard product={product} />
          </HighlightsMoving>
        ))}
      </View>
    </HighlightsSlideColumn>
  );
}

function ProductCard({ product }: { product: HighlightsProduct }) {
  const { layout, scale } = useHighlightsFrame();
  const palette = useHighlightsPalette();
  // A product without an icon gets a card without the disc, and the names take up the room.
  const Icon = highlightsProductIcon(product);
  // Optional: without it the name stands alone, centred in the card's height.
  const text = highlightsProductText(product);
  // The height is fixed so that cards in a line match whatever their texts are. Name and text are
  // therefore cut at two lines each, and flex: 1 holds them to the width left beside the disc, so
  // they wrap instead of running out of the card.
  return (
    <View
      style={{
        alignItems: 'center',
        backgroundColor: palette.card,
        borderRadius: 20 * scale,
        flexDirection: 'row',
        gap: 10 * scale,
        height: (layout === HighlightsLayout.Panels ? 60 : 76) * scale,
        paddingHorizontal: 12 * scale,
      }}
    >
      {Icon && <HighlightsIconDisc Icon={Icon} size={20} />}
      <View style={{ flex: 1 }}>
        <HighlightsText
          color={palette.text}
          font="InterSemiBold"
          numberOfLines={2}
          size={14}
          variant={HighlightsTextVariant.Row}
        >
          {highlightsProductName(product) ?? ''}
        </HighlightsText>
        {text && (
          <HighlightsText
            color={palette.caption}
            marginTop={2}
            numberOfLines={2}
            size={12}
            variant={HighlightsTextVariant.Row}
          >
            {text}
          </HighlightsText>
        )}
      </View>
    </View>
  );
}
