/*
 * Frames the amount entry with its error line, the balance and a top-up button. The caller owns
 * the amount: it comes in through props, and typing goes out through `onAmountChange`. What this
 * component keeps itself is a counter that serves as the entry's key, which a parent can raise
 * through the ref to discard leftover text. The top-up button records the click and then runs the
 * caller's action or opens the sheet.
 */
import Plus from 'lucide-react-native/icons/plus';
import { type Ref, useImperativeHandle, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { topUpMethodModalPresent } from '#/features/topUp/components/TopUpMethodModal';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonIcon,
  ButtonSecondary,
  FieldContainer,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { ConvertTopUpSource } from '../../core/ConvertTopUpSource';
import type { ConvertBalance } from '../../core/convertBalance';
import {
  ConvertCaptureTopUpBalanceAction,
  convertCaptureTopUpBalanceClick,
} from '../../utils/analytics/convertCapture';
import { AmountEntry, type AmountEntryProps, AmountError } from './AmountEntry';

export type ConvertInputHandle = {
  /** Drops what was typed ("100.") in favour of `amount`. */
  clearOverride: () => void;
};

export type ConvertInputProps = AmountEntryProps & {
  /** The user's balance of `currency`, shown under the amount. */
  available?: string;
  /** Which one that is. */
  balance?: ConvertBalance;
  /**
   * Given to the container and not to `AmountError`, which takes no text of its own and so has to
   * stay inside that container.
   */
  error?: string;
  /** In place of the top-up sheet. */
  onPlus?: () => unknown;
  ref?: Ref<ConvertInputHandle>;
  style?: StyleProp<ViewStyle>;
  /** With it, there is a button that tops the balance up. */
  topUpSource?: ConvertTopUpSource;
};

/** The large amount that a form is about. */
export function ConvertInput({
  available,
  balance,
  error,
  onPlus,
  ref,
  style,
  topUpSource,
  ...entry
}: ConvertInputProps) {
  const { maybeHide } = useBalanceHidden();
  // The test ID is also the stem for the error, balance and plus button IDs. Two inputs on one
  // screen therefore need different ones.
  const { currency, testID = 'ConvertInput' } = entry;
  const [generation, setGeneration] = useState(0);
  // Raising the key from 0 to 1 mounts a new `AmountEntry`, which starts from `amount`; focus in
  // the old field is lost with it. The update works from the previous count, so the handle can be
  // created once with no dependencies.
  useImperativeHandle(
    ref,
    () => ({ clearOverride: () => setGeneration((count) => count + 1) }),
    [],
  );

  const handleDeposit = (source: ConvertTopUpSource) => {
    // With neither an action of the caller's nor a currency there is nothing to top up, and no
    // click is recorded.
    if (!onPlus && !currency) return;
    const action = ConvertCaptureTopUpBalanceAction.Click;
    convertCaptureTopUpBalanceClick({ action, currency, source });
    // `onPlus` takes precedence and works without a currency, while the sheet needs one as its
    // ticker.
    return onPlus ? onPlus() : currency && topUpMethodModalPresent({ source, ticker: currency });
  };
  // The balance is compared with undefined, so a balance of "0" is still shown.
  return (
    <FieldContainer error={error} style={[styles.input, style]}>
      <AmountEntry {...entry} key={generation} testID={testID} />
      {(available !== undefined || topUpSource) && (
        <View style={styles.balance}>
          {available !== undefined && (
            <Text style={styles.centred} testID={`${testID}/available`}>
              {t(balance ? `convert.input.balance.${balance}` : 'convert.input.available', {
                amount: maybeHide(formatMoney(available, currency)),
              })}
            </Text>
          )}
          {topUpSource && (
            <ButtonIcon
              accessibilityLabel={t('convert.input.topUp')}
              Button={ButtonSecondary}
              Icon={Plus}
              onPress={() => handleDeposit(topUpSource)}
              size="xs"
              testID={`${testID}/plus`}
            />
          )}
        </View>
      )}
      <AmountError testID={testID} />
    </FieldContainer>
  );
}

const styles = Styles.create({
  input: { gap: SPACE.xs, justifyContent: 'center' },
  balance: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, justifyContent: 'center' },
  centred: { textAlign: 'center' },
});
