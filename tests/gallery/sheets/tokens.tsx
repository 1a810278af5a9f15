/*
 * Draws the design tokens on one scrolling page, where type, colours, radii, shadows and spacing
 * can be compared by eye. The sheet reads the current theme's colours and shadows from useTheme
 * and lays them out in blocks, from text samples at the top to spacing squares at the bottom. The
 * text blocks follow the hand-kept lists VARIANTS and TEXTS, while the swatch, shade and spacing
 * blocks loop over the token objects themselves, so a token added there shows up unaided. The
 * sheet keeps no state of its own.
 */
import { ScrollView, View } from 'react-native';
import { Text } from '#/shared/designSystem/components/text/Text';
import type { TextVariant } from '#/shared/designSystem/components/text/textVariantToStyle';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import { colorByName } from '#/shared/designSystem/core/theme/colorByName';
import type { ThemeColorName } from '#/shared/designSystem/core/theme/designSystemColor';
import {
  DESIGN_SYSTEM_COLOR_SHADES,
  DesignSystemColorName,
} from '#/shared/designSystem/core/theme/designSystemColorByName';
import { RADIUS, SPACE } from '#/shared/designSystem/core/theme/tokens';

/**
 * The order here is the order on the page. The type checks that each entry is a real variant, not
 * that the list is complete, so a new variant stays off the sheet until it is added here.
 */
const VARIANTS: TextVariant[] = [
  'accent-xl',
  'h1',
  'h2',
  'h3',
  'h4',
  'h5',
  'body-l',
  'body',
  'body-s',
  'body-xs',
  'banner',
  'h3-marketing',
];
/**
 * Each name serves both as the colour of a Text and as its label, so one item reads "textHint
 * +2.41%" in the very colour it names. The 14 names are repeated on three backgrounds, which gives
 * 42 labels.
 */
const TEXTS: ThemeColorName[] = [
  'textHead',
  'text',
  'textHint',
  'link',
  'buttonBuy',
  'buttonSell',
  'accentGreen',
  'accentRed',
  'accentOrange',
  'accentBlue',
  'accentViolet',
  'accentRose',
  'accentIndigo',
  'buttonPrimary',
];

export default function Sheet() {
  // Both are maps for the theme in force: a token name gives a colour value, and a size gives
  // style properties. The shadow is spread last into its card's style, so its properties win over
  // those set before it.
  const { color, shadow } = useTheme();
  return (
    <ScrollView contentContainerStyle={{ padding: SPACE.l, gap: SPACE.xl }}>
      <View>
        {VARIANTS.map((variant) => (
          <Text key={variant} numberOfLines={1} variant={variant}>{`${variant} 12,480.50`}</Text>
        ))}
        <Text font="InterNumbers">InterNumbers 111,111.11</Text>
        <Text font="InterNumbers">InterNumbers 908,642.75</Text>
        <Text font="Iosevka">Iosevka 908,642.75 ×10 −3.2%</Text>
      </View>
      {(['bg', 'bgLayer1', 'bgLayer2'] as const).map((layer) => (
        <View
          key={layer}
          style={{
            backgroundColor: color[layer],
            borderRadius: RADIUS.l,
            padding: SPACE.l,
            flexDirection: 'row',
            flexWrap: 'wrap',
            columnGap: 12,
          }}
        >
          {TEXTS.map((name) => (
            <Text color={name} font="InterMedium" key={name}>
              {name} +2.41%
            </Text>
          ))}
        </View>
      ))}
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 4 }}>
        {Object.entries(color).map(([name, value]) => (
          <View key={name} style={{ width: 84 }}>
            <View
              style={{
                height: 28,
                borderRadius: 6,
                backgroundColor: value,
                borderWidth: 1,
                borderColor: color.buttonSecondaryHover,
              }}
            />
            <Text numberOfLines={1} variant="body-xs">
              {name}
            </Text>
          </View>
        ))}
      </View>
      <View style={{ gap: 2 }}>
        {Object.values(DesignSystemColorName).map((name) => (
          <View key={name} style={{ flexDirection: 'row', gap: 2 }}>
            {DESIGN_SYSTEM_COLOR_SHADES.map((shade) => (
              <View
                key={shade}
                style={{ flex: 1, height: 18, backgroundColor: colorByName(name, shade) }}
              />
            ))}
          </View>
        ))}
      </View>
      <View style={{ flexDirection: 'row', gap: SPACE.xl }}>
        {(['s', 'm', 'l'] as const).map((size) => (
          <View
            key={size}
            style={{
              flex: 1,
              height: 72,
              borderRadius: RADIUS.m,
              backgroundColor: color.bgLayer1,
              ...shadow[size],
            }}
          />
        ))}
      </View>
      <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 8 }}>
        {Object.entries(SPACE).map(([name, value]) => (
          <View
            key={name}
            style={{ width: value, height: value, backgroundColor: color.accentBlue }}
          />
        ))}
      </View>
    </ScrollView>
  );
}
