// What the screens and sheets of both kinds of plan are made of.

import type { UseQueryResult } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  type Maskable,
  useBalanceHidden,
  useBalanceMask,
} from '#/shared/currency/balance/useBalanceHidden';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  ButtonDelete,
  type Color,
  Modal,
  ModalConfirm,
  type ModalProps,
  Row,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotFound,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';

/**
 * The figure arrives already formatted; the head only decides whether it may be seen.
 */
type EarnPlanHeadProps = { caption: string; figure: string; ticker: string };

/** The figure that matters most, at the top of a plan's details. */
export function EarnPlanHead({ caption, figure, ticker }: EarnPlanHeadProps) {
  // Hides the figure along with the balances, while the caption and the icon stay visible.
  const { maybeHide } = useBalanceHidden();
  return (
    <View style={styles.head}>
      <TickerIcon size={48} ticker={ticker} />
      <Text style={styles.caption}>{caption}</Text>
      <Text color="accentGreen" style={styles.figure} testID="Earn/details/figure" variant="h2">
        {maybeHide(figure)}
      </Text>
    </View>
  );
}

type EarnFigureRowProps = { color?: Color; testID?: string; text: string; title: string };

/** A row whose value stands out. */
export function EarnFigureRow({ color = 'textHead', testID, text, title }: EarnFigureRowProps) {
  // The text is shown as given, without the mask for hidden balances. A caller whose text is a
  // private amount has to mask it first, or use EarnWorthRow.
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <Row.Text color={color} font="InterSemiBold" testID={testID}>
          {text}
        </Row.Text>
      </Row.Item>
    </Row>
  );
}

/**
 * The amount may be undefined but can't be left out, so a caller has to say so when it has none.
 */
type Worth = Maskable & { amount: string | undefined; ticker: string };

/**
 * There is no `text` here because the row makes its own from the amount and the ticker.
 */
type EarnWorthRowProps = Omit<EarnFigureRowProps, 'text'> & Worth;

/** An amount above what it is worth. With a colour it stands out. */
export function EarnWorthRow({
  amount,
  color,
  isMaskable,
  testID,
  ticker,
  title,
}: EarnWorthRowProps) {
  // One mask serves both lines, so they are hidden together: a visible worth would give the hidden
  // amount away.
  const mask = useBalanceMask({ isMaskable });
  const worth = useFormatEquivalent().equivalentText(amount, ticker);
  // Without a colour neither `color` nor `font` is passed, so the row's text keeps its own
  // defaults. The second line is left out when there is no equivalent to show.
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end" style={{ flexDirection: 'column' }}>
        <Row.Text {...(color && { color, font: 'InterSemiBold' })} testID={testID}>
          {mask(formatMoney(amount, ticker))}
        </Row.Text>
        {worth && (
          <Row.Text color="text" variant="body-s">
            {mask(worth)}
          </Row.Text>
        )}
      </Row.Item>
    </Row>
  );
}

/**
 * The title comes after the spread, so it wins over one that a wider object might bring along.
 */
export function EarnFixedDetailsDepositRow(deposit: Worth) {
  return <EarnWorthRow {...deposit} title={t('earn.v2.activePlan.depositAmount')} />;
}

type EarnPlanAbsentProps = {
  /** The `actionSubject` of what would have ended it. */
  closing?: string;
  /**
   * The type of the data is left open, since all that counts here is whether it is undefined.
   */
  query: Pick<
    UseQueryResult,
    'data' | 'isError' | 'isFetchedAfterMount' | 'isFetching' | 'refetch'
  >;
};

/** Stands for the screen of a plan that the query doesn't have: not yet, or not any more. */
export function EarnPlanAbsent({ closing, query }: EarnPlanAbsentProps) {
  // The order of the checks matters. A failure comes first, even if older data is there; then
  // loading; what remains is a current answer that lacks the plan.
  if (query.isError) {
    return <ScreenStateFailed onRetry={query.refetch} title={t('lendingDetails.failed')} />;
  }
  // What was remembered may be older than the plan.
  const isOld = query.isFetching && !query.isFetchedAfterMount;
  // For example, a plan opened a moment ago is missing from a list cached before that. On mount
  // there is data, but isFetching is true and isFetchedAfterMount false, so this shows loading
  // until the fetch ends instead of calling the plan gone.
  if (query.data === undefined || isOld) return <ScreenStateLoading />;
  return (
    <ScreenStateNotFound
      answers={closing ? [closing] : undefined}
      text={t('lendingDetails.gone.text')}
      title={t('lendingDetails.gone.title')}
    />
  );
}

type EarnCloseSheetProps = Pick<ModalProps, 'onReject' | 'onResolve'> & {
  children?: ReactNode;
  testID: string;
  text?: string;
  title: string;
};

/** Asks before a plan is closed. */
export function EarnCloseSheet(props: EarnCloseSheetProps) {
  // The sheet only asks; closing the plan is up to whoever presented it. It resolves without a
  // value, and the arrow around onResolve keeps arguments of the confirm handler from becoming the
  // answer.
  const { children, onReject, onResolve, testID, text, title } = props;
  return (
    <ModalConfirm
      Button={ButtonDelete}
      closeText={t('lendingDetails.keep')}
      confirmText={t('lendingDetails.close')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID={testID}
    >
      <Modal.Title>{title}</Modal.Title>
      {text && <Modal.Text>{text}</Modal.Text>}
      {children}
    </ModalConfirm>
  );
}

const styles = Styles.create({
  head: { alignItems: 'center', gap: SPACE.xs, paddingVertical: SPACE.s },
  caption: { marginTop: SPACE.s },
  figure: { textAlign: 'center' },
});
