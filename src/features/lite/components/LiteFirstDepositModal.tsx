/*
 * Shows a modal on a first deposit, with a highlighted row for the display currency and a button
 * to finish. The row appears once the currency's data is there and opens the choice through
 * `liteDisplayCurrencyChoose`. Pressing it doesn't resolve this modal; only the button does, and
 * closing rejects. The current currency is read through hooks, so the row follows a new choice
 * while the modal stays open.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { AffiliateOutline } from '#/features/affiliate/components/AffiliateOutline';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonSimple,
  CurrencyIcon,
  Icon,
  Modal,
  type ModalProps,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useLiteDisplayCurrency } from '../core/useLiteDisplayCurrency';
import { liteDisplayCurrencyChoose } from '../utils/liteDisplayCurrencyChoose';

/**
 * The children stand before the two lines of text, which is where the currency row puts its icon.
 */
type LiteHighlightedRowProps = {
  children?: ReactNode;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  text: string;
  title: string;
};

/** A light that runs around the row draws attention to it. */
function LiteHighlightedRow(props: LiteHighlightedRowProps) {
  const { children, onPress, style, testID, text, title } = props;
  const styles = useStyles(sheet);
  // The outline is given the same radius and background colour as the `row` style below. They have
  // to change together, or the running light would no longer follow the edge of the row.
  return (
    <Pressable onPress={onPress} style={[styles.row, style]} testID={testID}>
      <AffiliateOutline
        backgroundColor="accentBlueA10"
        borderColor="link"
        borderRadius={RADIUS.m}
      />
      <View style={styles.start}>
        {children}
        <View style={{ flexShrink: 1 }}>
          <Text color="textHead" numberOfLines={1} variant="body">
            {title}
          </Text>
          <Text numberOfLines={1} variant="body-s">
            {text}
          </Text>
        </View>
      </View>
      <Icon Icon={ChevronRight} />
    </Pressable>
  );
}

/**
 * `currency` is required here, so the modal has to hold the row back until it has one.
 */
type LiteFirstDepositCurrencyRowProps = {
  currency: CurrencyMeta;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * Adds a caption above the highlighted row. The caller's style comes after the gap, so it can add
 * padding at the top, as the modal does, or override the gap.
 */
function LiteFirstDepositCurrencyRow(props: LiteFirstDepositCurrencyRowProps) {
  const { currency, onPress, style } = props;
  return (
    <View style={[{ gap: SPACE.s }, style]}>
      <Text color="textHint" variant="body-s">
        {t('liteFirstDepositModal.currency')}
      </Text>
      <LiteHighlightedRow
        onPress={onPress}
        testID="LiteFirstDepositCurrency"
        text={currency.name}
        title={currency.ticker}
      >
        <CurrencyIcon size={32} url={currency.image} />
      </LiteHighlightedRow>
    </View>
  );
}

/** Greets a user's first money, and asks in which currency to tell what it is worth. */
export function LiteFirstDepositModal({ onReject, onResolve }: ModalProps) {
  // The hook for the display currency yields a ticker, which is looked up for the name and image.
  // While that gives nothing the row is left out, yet the title, the text and the button remain,
  // so a slow or failed lookup doesn't keep the user from finishing.
  const currency = useCurrencyMeta(useLiteDisplayCurrency()).data;
  return (
    <Modal onClose={onReject} testID="LiteFirstDepositModal">
      <Modal.Content>
        <Modal.Title>{t('liteFirstDepositModal.title')}</Modal.Title>
        <Modal.Text>{t('liteFirstDepositModal.text')}</Modal.Text>
        {currency && (
          <LiteFirstDepositCurrencyRow
            currency={currency}
            onPress={liteDisplayCurrencyChoose}
            style={{ paddingTop: SPACE.xl }}
          />
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="LiteFirstDepositDone"
          text={t('liteFirstDepositModal.done')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * A function of the theme, hence read through `useStyles` in the component. `start` may shrink
 * because React Native views don't do so by default: a long currency name is then cut to one line
 * and the chevron keeps its place at the end.
 */
const sheet = Styles.create(({ theme }) => ({
  row: {
    alignItems: 'center',
    backgroundColor: theme.color.accentBlueA10,
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: SPACE.m,
  },
  start: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: SPACE.m },
}));
