// What the offer's screens are put together from.

import Info from 'lucide-react-native/icons/info';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  ButtonIcon,
  ButtonSimple,
  type Color,
  colorResolve,
  LoadAbsent,
  Loader,
  ModalInfo,
  type ModalProps,
  modalPresent,
  RADIUS,
  type ResultMember,
  ResultSimple,
  Row,
  Screen,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { RfqQuote } from '../core/api/rfqQuote';
import { rfqCaptureInfoClick } from '../utils/analytics/rfqCapture';
import { rfqNavigateBuyCryptoByRef } from '../utils/rfqNavigation';

/**
 * Each name serves as key and as part of two translation keys, and its position gives the number
 * shown. So 'verify' at index 1 is step 2, with its title at rfq.info.step.verify.title.
 */
const INFO_STEPS = ['freeze', 'verify', 'pay'];

/**
 * Closing counts as resolving, since there is nothing here to decide or refuse.
 */
function RfqInfoModal({ onResolve }: ModalProps) {
  return (
    <ModalInfo onClose={onResolve} testID="RfqInfoModal" title={t('rfq.info.title')}>
      {INFO_STEPS.map((step, index) => (
        <Row key={step}>
          <Text color="link" style={styles.stepNumber} variant="h3">
            {index + 1}
          </Text>
          <Row.TextBlock
            subTitle={t(`rfq.info.step.${step}.text`)}
            title={t(`rfq.info.step.${step}.title`)}
          />
        </Row>
      ))}
      <Text color="textHint" style={styles.terms} variant="body-s">
        {t('rfq.info.terms')}
      </Text>
    </ModalInfo>
  );
}

/**
 * The click is captured here and not in the header's button, so other callers that open the modal
 * this way are counted as well. The promise is dropped because nothing depends on the closing.
 */
export function rfqInfoModalPresent(): void {
  rfqCaptureInfoClick();
  void modalPresent(RfqInfoModal);
}

type HeaderProps = { isInfoShown?: boolean; onBack?: () => void; title: string };

/**
 * Takes isInfoShown out and passes the rest on unchanged, so onBack and title reach
 * NavigationHeader as given. Unless the flag is exactly true, the right side gets false and stays
 * empty.
 */
export function RfqScreenHeader({ isInfoShown, ...header }: HeaderProps) {
  const info = isInfoShown === true && (
    <ButtonIcon
      accessibilityLabel={t('rfq.info.title')}
      Icon={Info}
      onPress={rfqInfoModalPresent}
      size="s"
      testID="Info"
    />
  );
  return <NavigationHeader {...header} right={info} />;
}

/**
 * A row may have no value yet, which is why both value and loading are optional and independent of
 * each other.
 */
type RateRowProps = { icon?: ReactNode; loading?: boolean; title: string; value?: string };

/**
 * The loader appears beside the value and doesn't replace it, so an earlier rate can stay readable
 * while a new one loads. The title may shrink, which leaves room for the value when the text is
 * long.
 */
export function RfqPaymentRateRow({ icon, loading, title, value }: RateRowProps) {
  return (
    <View style={styles.rateRow}>
      <Text style={styles.rateTitle}>{title}</Text>
      <View style={styles.rateValue}>
        {loading && <Loader size={16} />}
        <Text color="textHead">{value}</Text>
        {icon}
      </View>
    </View>
  );
}

type AmountCardProps = { backgroundColor?: Color; quote: RfqQuote };

/**
 * Takes the name of a theme colour, not a colour value, and resolves it at render so that it
 * follows the theme. The confirmation modal passes another name than the default to set the card
 * off from its own surface. The received amount is the prominent one, with the amount to pay below
 * it after an equals sign.
 */
export function RfqPaymentAmountCard({ backgroundColor = 'bgLayer1', quote }: AmountCardProps) {
  const theme = useTheme();
  return (
    <View style={[styles.amountCard, { backgroundColor: colorResolve(backgroundColor, theme) }]}>
      <Text color="textHint" variant="body-s">
        {t('rfq.payment.youBuy')}
      </Text>
      <Text style={styles.amount} testID="Rfq/receiveAmount" variant="accent-l">
        {formatMoney(quote.receiveAmount, quote.to)}
      </Text>
      <Text color="textHint" variant="body-s">
        = {formatMoney(quote.amount, quote.from)}
      </Text>
    </View>
  );
}

/** Stands for what a screen can't do without, while that loads or after it has failed to. */
export function RfqLoading({ query }: { query: { error: Error | null; refetch: () => unknown } }) {
  // Needs no more of a query than its error and refetch, so results of differing data types fit.
  return (
    <Screen.Content contentContainerStyle={styles.centred}>
      <LoadAbsent query={query} title={t('rfq.failed')} />
    </Screen.Content>
  );
}

type DeadEndProps = {
  /** By default it offers to buy crypto at the current rate. */
  button?: { onPress: () => void; testID: string; text: string };
  /**
   * Capitalised because it is passed on to ResultSimple under that very name, together with text
   * and title.
   */
  Result: ResultMember;
  testID: string;
  text?: string;
  title?: string;
};

/** Says why a screen has no form to show, and leads on. */
export function RfqDeadEnd({ button, testID, ...result }: DeadEndProps) {
  // Used by the default button only. A hook can't depend on whether a button was given, so it is
  // called either way.
  const navigation = useNavigation();
  // The button is spread after the defaults and, as its three fields are all required, replaces
  // them together: a custom text can't end up with the default action. Without a button the spread
  // adds nothing.
  return (
    <>
      <Screen.Content contentContainerStyle={styles.centred} testID={testID}>
        <ResultSimple {...result} />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => rfqNavigateBuyCryptoByRef(navigation)}
          testID="Rfq/buyCrypto"
          text={t('rfq.buyCrypto')}
          {...button}
        />
      </Screen.ButtonContainer>
    </>
  );
}

/**
 * Made without a theme, unlike sheets built from a function, so components can use these styles
 * without a hook. Anything that depends on the theme, such as the card's background, has to be
 * added at render.
 */
const styles = Styles.create({
  stepNumber: { fontVariant: ['tabular-nums'] },
  terms: { marginVertical: SPACE.s },
  rateRow: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'space-between',
  },
  rateTitle: { flexShrink: 1 },
  rateValue: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  amountCard: { alignItems: 'center', borderRadius: RADIUS.l, gap: SPACE.xxs, padding: SPACE.xl },
  amount: { textAlign: 'center' },
  centred: { justifyContent: 'center' },
});
