// What the screens of a loan are made of.

import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { type Maskable, useBalanceMask } from '#/shared/currency/balance/useBalanceHidden';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  CurrencyIcon,
  Icon,
  type IconDrawing,
  RADIUS,
  Row,
  RowSimple,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import type { BorrowActive } from '../../core/api/borrowActive';

type HeaderViewProps = { Icon: IconDrawing; label: string; value: string };

/** One of the figures that stand side by side at the head of a screen. */
export function HeaderView({ Icon: Drawing, label, value }: HeaderViewProps) {
  // Each column has flex 1, so figures placed side by side share the width equally however long
  // their texts are. The value is held to one line, which keeps the labels level.
  const styles = useStyles(sheet);
  return (
    <View style={styles.column}>
      <View style={styles.circle}>
        <Icon Icon={Drawing} size={22} />
      </View>
      <Text numberOfLines={1} variant="h4">
        {value}
      </Text>
      <Text>{label}</Text>
    </View>
  );
}

type AmountRowProps = Maskable & {
  /** The rest isn't known. */
  isLeast?: boolean;
  label?: string;
  ticker: string;
  value: string;
};

/** The amount that a screen is about; the debt unless a label says otherwise. */
export function AmountRow({ isLeast, isMaskable, label, ticker, value }: AmountRowProps) {
  const styles = useStyles(sheet);
  // isMaskable comes from the caller and is handed to the mask hook, so the screen that uses the
  // row has a say in whether its amount can be hidden.
  const mask = useBalanceMask({ isMaskable });
  // The equivalent may be missing, in which case its line is left out.
  const worth = useFormatEquivalent().equivalentText(value, ticker);
  // The mark for a lower bound is joined to the amount before masking, so a hidden amount doesn't
  // give away that it is one. With isLeast, 5 BTC reads as '≥ 5 BTC'. The font shrinks to fit, so
  // a long amount isn't cut short. The ticker is part of the testID, which tells the rows of
  // different currencies apart.
  return (
    <Row.Container style={styles.amount}>
      <Text>{label ?? t('borrow.details.amount')}</Text>
      <Text adjustsFontSizeToFit style={styles.centred} testID={`amountRow/${ticker}`} variant="h2">
        {mask((isLeast ? '≥ ' : '') + formatMoney(value, ticker))}
      </Text>
      {worth && <Text>{mask(worth)}</Text>}
    </Row.Container>
  );
}

/**
 * The ticker is printed as given, and only the icon waits for the currency's data; until then its
 * address is undefined.
 */
export function AssetRow({ ticker }: { ticker: string }) {
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{t('borrow.details.asset')}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <CurrencyIcon size={20} url={currency?.image} />
        <Row.Text testID={`asset/${ticker}`}>{ticker}</Row.Text>
      </Row.Item>
    </Row>
  );
}

/** What a debt consists of. */
export function DebtRows({ isMaskable, loan }: Maskable & { loan: BorrowActive }) {
  // One mask covers both parts of the debt, so they are hidden or shown together.
  const mask = useBalanceMask({ isMaskable });
  // Formats in the loan's own currency, for the funding as well as for the amount borrowed.
  const amountText = (amount: string | undefined) => mask(formatMoney(amount, loan.asset));
  return (
    <>
      <RowSimple text={amountText(loan.amount)} title={t('borrow.details.borrowed')} />
      <RowSimple text={amountText(loan.unrealizedFunding)} title={t('borrow.details.funding')} />
    </>
  );
}

type BorrowMethodRowProps = {
  Icon?: IconDrawing;
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  title: string;
};

/** One way to repay a loan. */
export function BorrowMethodRow({ Icon: Drawing, style, title, ...row }: BorrowMethodRowProps) {
  const styles = useStyles(sheet);
  return (
    <Row {...row} style={[styles.method, style]}>
      {Drawing && <Icon Icon={Drawing} size={20} />}
      <Text style={styles.fill} variant="h5">
        {title}
      </Text>
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Row>
  );
}

/**
 * The styles that depend on the theme are built here and read through useStyles in each component.
 * The circle has equal width and height, which together with the pill radius makes it round; the
 * method row has a minimum height, so a longer title can make it grow.
 */
const sheet = Styles.create(({ theme }) => ({
  column: { alignItems: 'center', flex: 1 },
  circle: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.pill,
    height: 50,
    justifyContent: 'center',
    marginBottom: SPACE.s,
    width: 50,
  },
  amount: {
    alignItems: 'center',
    gap: SPACE.xs,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.l,
  },
  centred: { textAlign: 'center' },
  method: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.m,
    minHeight: 56,
    paddingHorizontal: SPACE.l,
  },
  fill: { flex: 1 },
}));
