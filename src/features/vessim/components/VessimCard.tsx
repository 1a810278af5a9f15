/*
 * Building blocks for showing a Vessim: a card, rows with a title and a value, a badge, an avatar
 * and error results. The amount rows share one hook that turns an amount into its text and its
 * equivalent, and they differ only in whether the result is masked. Both then draw through the
 * same text row.
 */
import Fingerprint from 'lucide-react-native/icons/fingerprint-pattern';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import {
  BadgeNeutral,
  BadgeSimple,
  type BadgeSize,
  BadgeSuccess,
  ButtonSecondary,
  ButtonSimple,
  type Color,
  IconFramed,
  RADIUS,
  ResultError,
  ResultSimple,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { vessimStatsFormatKxt } from '../core/vessimStatistics';
import { vessimStatsErrorIsNotFound } from '../core/vessimStatsApi';

export function VessimAvatar({ size }: { size: number }) {
  const style = { borderRadius: RADIUS.pill };
  return <IconFramed color="accentBlue" Icon={Fingerprint} size={size} style={style} />;
}

/**
 * Three states: true gives the success badge, false the neutral one, and null or undefined
 * nothing, so an unknown state is not shown as "not verified".
 */
export function VessimVerifiedBadge(props: { isVerified?: boolean; size?: BadgeSize }) {
  if (props.isVerified == null) return null;
  return (
    <View>
      <BadgeSimple
        Badge={props.isVerified ? BadgeSuccess : BadgeNeutral}
        size={props.size}
        text={t(props.isVerified ? 'vessim.statistics.verified' : 'vessim.statistics.notVerified')}
      />
    </View>
  );
}

export function VessimCard({ children }: { children: ReactNode }) {
  return <View style={useStyles(sheet).card}>{children}</View>;
}

type TextRowProps = { color?: Color; subText?: string; text: string; title: string };

/**
 * An empty or absent `subText` leaves out the second line altogether.
 */
export function VessimTextRow({ color = 'textHead', subText, text, title }: TextRowProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.end}>
        <Text color={color} font="InterMedium">
          {text}
        </Text>
        {subText && (
          <Text color="textHint" variant="body-s">
            {subText}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * Gives the two lines of an amount row. `equivalentText` is asked even without an amount: if it
 * returns a text, a non-breaking space holds the line until the amount comes; if it returns
 * nothing, there is no second line before or after.
 */
function useVessimAmountText(amount: string | undefined) {
  const worth = useFormatEquivalent().equivalentText(amount, CURRENCY_KXT);
  return {
    text: vessimStatsFormatKxt(amount),
    // A row is as high before its amount has come as after.
    subText: worth && (amount == null ? '\u00a0' : worth),
  };
}

/**
 * Both amount rows take these props, so a parent can be given either one as a component and decide
 * by that whether amounts are masked.
 */
export type AmountRowProps = { amount: string | undefined; color?: Color; title: string };

/** A public amount. */
export function VessimAmountRow({ amount, ...props }: AmountRowProps) {
  return <VessimTextRow {...props} {...useVessimAmountText(amount)} />;
}

/** An amount of the user's own, which is masked with their balances. */
export function VessimBalanceRow({ amount, ...props }: AmountRowProps) {
  const { maybeHide } = useBalanceHidden();
  const { subText, text } = useVessimAmountText(amount);
  // The equivalent is masked as well, since it would give the amount away. The check on `subText`
  // comes first, so a missing second line stays missing instead of being passed to `maybeHide`.
  return (
    <VessimTextRow {...props} subText={subText && maybeHide(subText)} text={maybeHide(text)} />
  );
}

type ErrorProps = {
  error: unknown;
  onRetry: () => unknown;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

/**
 * Only the "not found" error gets an explaining text; others show the title alone. `onRetry` is
 * called without the press event, and its return value is passed on to the button, which has
 * `autoLoading` set.
 */
export function VessimStatisticsErrorResult({ error, onRetry, style, testID }: ErrorProps) {
  return (
    <ResultSimple
      Result={ResultError}
      style={style}
      text={vessimStatsErrorIsNotFound(error) ? t('vessim.statistics.error.notFound') : undefined}
      title={t('vessim.statistics.error.title')}
    >
      <ButtonSimple
        autoLoading
        Button={ButtonSecondary}
        onPress={() => onRetry()}
        size="m"
        testID={testID}
        text={t('vessim.statistics.error.retry')}
      />
    </ResultSimple>
  );
}

/**
 * The same result centred on a screen of its own, for when there is nothing else to show beside
 * it.
 */
export function VessimStatisticsErrorScreen(props: ErrorProps) {
  return (
    <Screen testID="VessimStatisticsError">
      <Screen.Content contentContainerStyle={{ justifyContent: 'center' }}>
        <VessimStatisticsErrorResult {...props} />
      </Screen.Content>
    </Screen>
  );
}

/**
 * Built from the theme, so components read it through `useStyles` and not directly.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  card: {
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.xs,
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: 10 },
  title: { flex: 1 },
  end: { alignItems: 'flex-end' },
}));
