// What the opening forms of both kinds of plan are made of.

import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonSimple,
  FieldInputSimple,
  FieldMaxButton,
  Screen,
  SPACE,
  Styles,
  Text,
  TextVirtual,
  useDebouncedValue,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import type { EarnFixedPlan } from '../../core/api/earnFixedPlans';
import type { EarnFlexPlan } from '../../core/api/earnFlexPlans';
import { earnAmountMax, earnAmountRead } from '../../core/earnOpenRules';

/**
 * How long a typed amount must stay unchanged before it counts as settled. Until then neither the
 * problem text nor the balance alert gets anything to show.
 */
const TYPING_PAUSE = 350;
/**
 * Stands in while the currency's meta is not loaded or has no decimal. Typing and the Max button
 * share the resulting precision, so both keep to the same number of places.
 */
const DECIMALS_DEFAULT = 8;

/** The amount that the user types, and the main balance that it comes from. */
export function useEarnAmountEntry(ticker: string) {
  // The raw text is the only state kept here. The amount is read from it anew on every render, so
  // typing and the Max button both just call setText.
  const [text, setText] = useState('');
  const amount = earnAmountRead(text);
  // The debounced copy lags behind, so the two differ until the pause has passed. After 1 becomes
  // 12, the amount is 12 while the copy is still 1, and isSettled is false. The comparison is by
  // identity, so it relies on earnAmountRead giving an identical value for the same text.
  const isSettled = useDebouncedValue(amount, TYPING_PAUSE) === amount;
  const balance = useBalanceSpendable(ticker);
  return { amount, available: balance.data, isSettled, setText, text, ticker };
}

type EarnAmountFieldProps = {
  /**
   * Derived from the hook, so field and hook cannot drift apart. The form calls the hook and
   * passes the result down, which lets it read the same amount that the field shows.
   */
  entry: ReturnType<typeof useEarnAmountEntry>;
  isPending: boolean;
  plan: EarnFixedPlan | EarnFlexPlan | undefined;
  /** Is told once the user pauses: the first digit of any amount is too little. */
  problem: string | undefined;
  /**
   * Also the stem for the Max button: "X" gives "X/max".
   */
  testID: string;
};

export function EarnAmountField({ entry, isPending, plan, problem, testID }: EarnAmountFieldProps) {
  const { maybeHide } = useBalanceHidden();
  const { amount, available, isSettled, setText, text, ticker } = entry;
  const decimals = useCurrencyMeta(ticker).data?.decimal ?? DECIMALS_DEFAULT;
  // Without a known balance there is no maximum, and the Max button is left out, as it is when the
  // maximum is zero or less. A missing plan does not prevent it. The button writes the number with
  // toFixed, because toString could put a tiny amount such as 0.00000001 into the field as 1e-8.
  const max = available === undefined ? undefined : earnAmountMax(available, plan);
  // The same gate as for the balance alert below, so both messages come and go together: a new
  // keystroke withdraws them, and the pause brings back whichever still applies.
  const error = isSettled ? problem : undefined;
  return (
    <View style={styles.amount}>
      <View style={styles.line}>
        <Text.Heading variant="h4">{t('earn.open.amount')}</Text.Heading>
        {available !== undefined && (
          <Text variant="body-s">
            {t('earn.open.available', { amount: maybeHide(formatMoney(available, ticker)) })}
          </Text>
        )}
      </View>
      <FieldInputSimple
        accessibilityLabel={t('earn.open.amount')}
        error={error}
        filter="decimal"
        maxPrec={decimals}
        onChangeText={setText}
        placeholder={
          plan?.minInvestment
            ? t('earn.open.range', {
                max: formatNumber(plan.maxInvestment),
                min: formatNumber(plan.minInvestment),
              })
            : '0'
        }
        size="l"
        testID={testID}
        value={text}
      >
        <Text>{ticker}</Text>
        {max?.gt(0) && (
          <FieldMaxButton
            onPress={() => setText(max.toDecimalPlaces(decimals).toFixed())}
            testID={`${testID}/max`}
          />
        )}
      </FieldInputSimple>
      <BalanceGapAlert
        amount={isSettled ? amount : undefined}
        balance={BALANCE_PAYERS.earn_fix}
        isPending={isPending}
        style={styles.gap}
        ticker={ticker}
      />
    </View>
  );
}

type EarnOpenPageProps = {
  children: ReactNode;
  isPending: boolean;
  /**
   * Without it the button is disabled, except while isPending is set: then the button shows its
   * loading state instead.
   */
  isReady: boolean;
  onSubmit: () => unknown;
  submitText: string;
};

/** A form above its button. A guest may look around, and is asked to log in. */
export function EarnOpenPage({
  children,
  isPending,
  isReady,
  onSubmit,
  submitText,
}: EarnOpenPageProps) {
  const navigation = useNavigation();
  // Only the button depends on this. The children are drawn for a guest too, but the submit button
  // is not, so onSubmit cannot be called from here.
  const isLoggedIn = useIsLoggedIn();
  return (
    <Screen>
      <Screen.Content contentContainerStyle={styles.page}>{children}</Screen.Content>
      <Screen.ButtonContainer>
        {isLoggedIn ? (
          <ButtonSimple
            disabled={!isReady && !isPending}
            loading={isPending}
            onPress={onSubmit}
            testID="Submit"
            text={submitText}
          />
        ) : (
          <ButtonSimple
            onPress={() => navigation.navigate('Login')}
            testID="Login"
            text={t('global.action.login')}
          />
        )}
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The path is appended to the frontend address as it stands, so it must begin with a slash. The
 * address is read at the press, not at the render.
 */
function SiteLink({ children, path }: { children?: ReactNode; path: string }) {
  return (
    <TextVirtual
      accessibilityRole="link"
      color="link"
      onPress={() => linkingOpenExternalUrl(`${envServer().frontend}${path}`)}
    >
      {children}
    </TextVirtual>
  );
}

/**
 * Takes its children as optional because the flex confirmation hands it to BaseTrans as an empty
 * element, and the translated sentence supplies the words.
 */
export function EarnOpenPlanDocumentLink({ children }: { children?: ReactNode }) {
  return <SiteLink path="/terms/crypto-lending">{children}</SiteLink>;
}

export function EarnOpenPlanRiskLink({ children }: { children?: ReactNode }) {
  return <SiteLink path="/terms/risks">{children}</SiteLink>;
}

/**
 * The negative margin of amount and the margin of gap are equal and opposite, so a visible alert
 * gets back the space that the field gives up. The title line wraps, which moves a long balance
 * below the heading instead of squeezing it.
 */
const styles = Styles.create({
  page: { gap: SPACE.m },
  // The field keeps a line free for its error.
  amount: { gap: SPACE.s, marginBottom: -SPACE.s },
  gap: { marginBottom: SPACE.s },
  line: {
    alignItems: 'center',
    columnGap: SPACE.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
});
