// The last look at a plan before it is opened. The same rows tell afterwards what was booked.

import type { ReactNode } from 'react';
import { type Maskable, useBalanceMask } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonSimple,
  Modal,
  ModalConfirm,
  type ModalProps,
  RowSimple,
  SPACE,
  Styles,
  Text,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { flagText } from '#/shared/localization/flagText';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { useExchangeTime } from '#/shared/time/useExchangeTime';
import type { EarnFixedCheckpoint, EarnPeriodicQuote } from '../../core/api/earnFixedPlans';
import type { EarnFixedOpened, EarnFlexOpened } from '../../earnGroup';
import { earnPeriodFormat, earnRateFormat } from '../../utils/earnFormat';
import { EarnFixedDetailsDepositRow } from '../EarnPlanHead';
import { EarnFixedEarlyClosureAlert } from '../fixed/closeAlerts';
import { EarnFixedCheckpoints } from '../fixed/EarnFixedCheckpoints';
import { EarnFixedPeriodicFeeRow } from '../fixed/periodicTerms';
import { EarnBandedAprRow } from '../fixed/rateBands';
import { EarnRewardCurrencyDisclaimer } from '../rewardCurrency/rewardCurrencyNotices';
import { EarnOpenPlanDocumentLink, EarnOpenPlanRiskLink } from './EarnOpenPage';
import { EarnFixedWillEarnRow } from './expectedEarnings';

/**
 * Takes the plan's fields directly as props, so the modal can spread its larger payload here and
 * the extra fields are ignored.
 */
export function EarnFixedOpenedRows(plan: EarnFixedOpened) {
  const {
    allocatedBands,
    amount,
    blendedApr,
    bonusRate,
    earn,
    payoutsCount,
    period,
    rate,
    ticker,
  } = plan;
  // The most specific rate wins. With no blended rate, a bonus rate of 7 and a plain rate of 5,
  // the row shows 7. Only null and undefined fall through, so a rate of 0 is shown as it is.
  const apr = earnRateFormat(blendedApr ?? bonusRate ?? rate);
  return (
    <>
      <EarnFixedDetailsDepositRow amount={amount} ticker={ticker} />
      <RowSimple text={earnPeriodFormat(period)} title={t('earn.v2.activePlan.term')} />
      <EarnBandedAprRow bands={allocatedBands} text={apr} ticker={ticker} />
      <EarnFixedWillEarnRow earn={earn} ticker={ticker} />
      {payoutsCount != null && (
        <RowSimple
          text={formatNumber(payoutsCount)}
          title={t('earn.periodic.terms.payoutsCount')}
        />
      )}
    </>
  );
}

type FixedPayload = EarnFixedOpened & {
  /**
   * An empty list is meaningful: unless the plan is periodic, it brings up the general alert about
   * early closure.
   */
  earlyClosureCheckpoints: EarnFixedCheckpoint[];
  /**
   * Its presence adds the fee row and also suppresses the early closure alert.
   */
  periodic?: EarnPeriodicQuote;
  /**
   * Gets its own row only when it differs from the plan's ticker, since paying in the same
   * currency needs no mention.
   */
  rewardTicker: string;
  /**
   * Shows the disclaimer and at the same time makes its acceptance a condition for confirming.
   */
  showRewardDisclaimer: boolean;
};

/**
 * Nothing is opened here: Confirm resolves, closing rejects, and the caller acts on the outcome.
 * Early closure has three cases. Checkpoints are listed whenever there are some; a plan without
 * them gets the alert; a periodic plan without them gets neither.
 */
export function EarnOpenPlanModal({ onReject, onResolve, payload }: ModalProps<FixedPayload>) {
  // The checkpoints are dated from this clock, not from a bare new Date().
  const now = useExchangeTime({ anchor: undefined });
  const form = useForm({ defaultValues: { terms: false } });
  // Starts as false and is read from the form that the disclaimer receives. It counts only when
  // the disclaimer is shown; otherwise the button is enabled although terms is still false.
  const isAccepted = useFormValue(form, ({ values }) => values.terms);
  const { earlyClosureCheckpoints, periodic, rewardTicker, showRewardDisclaimer, ticker } = payload;
  return (
    <Modal isConfirmation onClose={onReject} testID="EarnOpenPlanModal">
      <Modal.Content>
        <Modal.Title>{t('earn.open.confirm.fixed')}</Modal.Title>
        <EarnFixedOpenedRows {...payload} />
        {periodic && <EarnFixedPeriodicFeeRow periodic={periodic} ticker={ticker} />}
        {rewardTicker !== ticker && (
          <RowSimple text={rewardTicker} title={t('earn.rewardCurrency.title')} />
        )}
        {earlyClosureCheckpoints.length > 0 && (
          <EarnFixedCheckpoints
            baseDate={new Date(now)}
            checkpoints={earlyClosureCheckpoints}
            style={styles.block}
            ticker={ticker}
          />
        )}
        {!periodic && earlyClosureCheckpoints.length === 0 && (
          <EarnFixedEarlyClosureAlert style={styles.block} />
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        {showRewardDisclaimer && <EarnRewardCurrencyDisclaimer form={form} />}
        <ButtonSimple
          disabled={showRewardDisclaimer && !isAccepted}
          onPress={() => onResolve()}
          testID="Confirm"
          text={t('global.action.confirm')}
        />
        <Modal.ButtonClose title={t('global.action.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * Undefined and an empty string both count as nothing, because Decimal throws on an empty string.
 * So "50" is a top-up, while "0" and "" are a first deposit. The modal's title and the total row
 * both ask this function, which keeps them in agreement.
 */
export const earnFlexIsTopUp = (oldAmount: string | undefined) => new Decimal(oldAmount || 0).gt(0);

type FlexOpenedRowsProps = Maskable & EarnFlexOpened;

/** Only what was in the plan before can be masked. */
export function EarnFlexOpenedRows({ isMaskable, oldAmount, plan }: FlexOpenedRowsProps) {
  // Applied to the total alone. The deposit row shows the new amount openly, whatever the mask
  // does.
  const mask = useBalanceMask({ isMaskable });
  // The default keeps Decimal.sum from throwing on a missing amount. With 100 added to an old
  // amount of 50, the rows show 100 as the deposit and 150 as the total. With no old amount the
  // total would only repeat the deposit, so it is left out.
  const { amount = '0', isAutoReinvest, maxRate, ticker } = plan;
  return (
    <>
      <EarnFixedDetailsDepositRow amount={amount} ticker={ticker} />
      {earnFlexIsTopUp(oldAmount) && (
        <RowSimple
          text={mask(formatMoney(Decimal.sum(amount, oldAmount ?? 0), ticker))}
          title={t('earn.open.flex.total')}
        />
      )}
      <RowSimple text={earnRateFormat(maxRate)} title={t('earn.open.flex.apr')} />
      <RowSimple
        text={flagText(isAutoReinvest, 'earn.open.flex.on', 'earn.open.flex.off')}
        title={t('earn.v2.autoSavings')}
      />
    </>
  );
}

/**
 * The parent for BaseTrans: the whole translated sentence, links included, becomes one small text
 * that wraps as a unit.
 */
function SmallPrint({ children }: { children?: ReactNode }) {
  return (
    <Text style={styles.block} variant="body-s">
      {children}
    </Text>
  );
}

/**
 * Agreement is given by confirming, so unlike the fixed plan's modal this one has no form. The
 * terms and the risks are links within the sentence, and the names Risks and Terms must match the
 * tags in the translation. Confirming resolves without a value, so the press event does not leak
 * out as a result.
 */
export function EarnOpenFlexPlanModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<EarnFlexOpened>) {
  return (
    <ModalConfirm
      confirmText={t('global.action.confirm')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="EarnOpenFlexPlanModal"
    >
      <Modal.Title>
        {t(
          earnFlexIsTopUp(payload.oldAmount) ? 'earn.open.confirm.topUp' : 'earn.open.confirm.flex',
        )}
      </Modal.Title>
      <EarnFlexOpenedRows {...payload} />
      <BaseTrans
        components={{ Risks: <EarnOpenPlanRiskLink />, Terms: <EarnOpenPlanDocumentLink /> }}
        i18nKey="earn.open.flex.terms"
        parent={SmallPrint}
      />
    </ModalConfirm>
  );
}

const styles = Styles.create({ block: { marginVertical: SPACE.s } });
