/*
 * Supplies the building blocks of the landing page: a titled section, a two-column grid, the cells
 * that fill it, and a line of text that runs without end. The cells format the raw values they are
 * given, so callers pass figures as they come from the service. The running text relies on a CSS
 * animation registered once when this module loads, with its pace set from the measured width.
 */
import { type ReactNode, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { globalStyleAdd } from '#/platform/globalStyle';
import { reducedMotion } from '#/platform/reducedMotion';
import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import {
  Card,
  Icon,
  type IconDrawing,
  IconFramed,
  SPACE,
  Styles,
  Text,
  type ThemeColorName,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import {
  cryptoCardTransactionCategoryColor,
  cryptoCardTransactionCategoryIconVariant,
  cryptoCardTransactionCategoryName,
} from '../components/cryptoCardCategories';
import { cryptoCardProviderIntoCurrency } from '../core/cryptoCardProviders';
import { cryptoCardPriceFormat } from '../deposit/feeRules';
import { type CryptoCardPersonId, CryptoCardPersonPicture } from '../opening/KycPersonRow';

export function CryptoCardLandingSection({
  children,
  text,
  title,
}: {
  children: ReactNode;
  text?: string;
  title: string;
}) {
  // Without a note the heading stands alone and leaves no extra space.
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Text.Heading style={styles.title} variant="h4-marketing">
          {title}
        </Text.Heading>
        {text && <Text>{text}</Text>}
      </View>
      {children}
    </View>
  );
}

/** Fee or cashback cells, two side by side. */
export function CryptoCardLandingGrid(props: ViewProps) {
  // The grid's own style comes after the props, so a style passed in is replaced, not merged.
  return <View {...props} style={styles.grid} />;
}

type FeeCellProps = { provider: CryptoCardAccountProvider; title: string; value?: string };

/**
 * The currency is derived from the provider, so a caller passes only the amount.
 */
export function CryptoCardLandingFeeCell({ provider, title, value }: FeeCellProps) {
  return (
    <Card style={styles.half}>
      <Text variant="h4">{title}</Text>
      <Text color="accentLimeInvert" variant="h2">
        {cryptoCardPriceFormat(value, cryptoCardProviderIntoCurrency(provider))}
      </Text>
    </Card>
  );
}

export function CryptoCardLandingCashbackCell({
  category,
}: {
  category: { label: string; percent: number | string };
}) {
  // The label alone decides colour, icon and name. Icon and name share the colour, and a long name
  // is cut to one line so that it can't stretch the cell.
  const color = cryptoCardTransactionCategoryColor(category.label);
  return (
    <Card style={styles.half}>
      <View style={styles.line}>
        <Icon
          color={color}
          Icon={cryptoCardTransactionCategoryIconVariant(category.label)}
          size={18}
        />
        <Text color={color} numberOfLines={1} variant="h5">
          {cryptoCardTransactionCategoryName(category.label)}
        </Text>
      </View>
      <Text variant="h2">{formatPercent(category.percent)}</Text>
    </Card>
  );
}

type AboutCellProps = { Icon: IconDrawing; iconColor: ThemeColorName; text: string; title: string };

/**
 * Renamed because the prop would otherwise shadow the Icon component imported above.
 */
export function CryptoCardLandingAboutCell({
  Icon: Drawing,
  iconColor,
  text,
  title,
}: AboutCellProps) {
  return (
    <Card>
      <IconFramed color={iconColor} Icon={Drawing} style={styles.icon} />
      <Text variant="h5-marketing">{title}</Text>
      <Text>{text}</Text>
    </Card>
  );
}

export function CryptoCardLandingReferralPerson({
  person,
  text,
}: {
  person: CryptoCardPersonId;
  text: string;
}) {
  // The text takes the width left beside the picture and wraps within it.
  return (
    <View style={styles.line}>
      <CryptoCardPersonPicture id={person} size={40} />
      <Text style={styles.wide} variant="h4">
        {text}
      </Text>
    </View>
  );
}

/**
 * Milliseconds for each point of one copy's width, so that long and short lines run at the same
 * speed.
 */
const RUN_TIME_PER_POINT = 15;

// Moving by half its own width shifts the strip by exactly one copy. The duration of 0s is a
// stand-by: nothing moves until the component sets a real one inline.
globalStyleAdd(
  '@keyframes running-text{to{transform:translateX(-50%)}}[data-running=true]{animation:running-text 0s linear infinite}',
);

/** Its children flow to the left without end: a second copy takes the place of the first. */
export function CryptoCardRunningText({ children, style, ...props }: ViewProps) {
  // The width of both copies together; 0 until the first layout.
  const [width, setWidth] = useState(0);
  // Becomes the data-running attribute that the rule above selects on. With reduced motion it is
  // false, the rule doesn't match and the text stands still.
  const run = { dataSet: { running: !reducedMotion() } };
  // Half the width is one copy: a strip of 800 gives 400 × 15 = 6000 ms per round. The cast is
  // needed because the native style types don't know animationDuration.
  const pace = { animationDuration: `${(width / 2) * RUN_TIME_PER_POINT}ms` } as object;
  // When the strip has moved by one copy, the second lies where the first began, so the restart
  // can't be seen. Space between items must be part of the children, as padding, or the seam would
  // be narrower than the other gaps. The second copy is hidden from accessibility so the text is
  // read once.
  return (
    <View {...props} style={[styles.window, style]}>
      <View
        {...run}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={[styles.copy, pace]}
      >
        <View style={styles.copy}>{children}</View>
        <View aria-hidden style={styles.copy}>
          {children}
        </View>
      </View>
    </View>
  );
}

/**
 * A basis of 40% lets two cells share a row with the gap, while a third would need 120% and wraps.
 * An odd last cell grows to the full row. The copies must not shrink, or the measured width would
 * be that of the window instead of the text.
 */
const styles = Styles.create({
  section: { gap: SPACE.l },
  heading: { gap: SPACE.s },
  title: { lineHeight: 24 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  half: { flexBasis: '40%', flexGrow: 1, justifyContent: 'space-between' },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  wide: { flex: 1 },
  icon: { alignSelf: 'flex-start', marginBottom: SPACE.xs },
  window: { flexDirection: 'row', overflow: 'hidden' },
  copy: { flexDirection: 'row', flexShrink: 0 },
});
