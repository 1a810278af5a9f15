/*
 * Holds the dialogs around launching a strategy: a notice that the strategy limit is reached, and
 * the confirmation that performs the launch. The confirmation gets every chosen value in its
 * payload, shows them with a fresh estimate, and sends the same values on. Pressing its button
 * without consent only reveals an error. With consent it accepts the user terms if they are due,
 * activates the strategy, notes the launched card and reports the outcome, in that order. A
 * failure in either request is reported before it is passed on.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BadgeDefault,
  BadgeSimple,
  ButtonSimple,
  Checkbox,
  Modal,
  ModalInfo,
  type ModalProps,
  Result,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { cognaraStrategyActivateMutation } from '../../core/api/cognaraCapital';
import type {
  CognaraCard,
  CognaraEstimate,
  CognaraLaunchTarget,
} from '../../core/api/cognaraCards';
import { CognaraErrorCode } from '../../core/api/cognaraEnums';
import { cognaraErrorIs } from '../../core/api/cognaraErrors';
import {
  type CognaraConfig,
  type CognaraFees,
  cognaraConfigQuery,
  cognaraSettingsQuery,
  cognaraUserTermsAcceptMutation,
} from '../../core/api/cognaraSettings';
import { CognaraFace } from '../../core/cognaraConstants';
import { cognaraCardName, cognaraEstimateMake } from '../../core/cognaraLaunch';
import { cognaraLaunchedNote } from '../../core/cognaraLaunchedStore';
import { cognaraCaptureStrategyCreate } from '../../utils/cognaraCapture';
import { cognaraMoneyFormat } from '../../utils/cognaraFormat';
import { cognaraActionFail } from '../../utils/cognaraFunds';
import { CognaraFaceImage } from '../CognaraFaceImage';
import { CognaraDivider } from '../CognaraPanel';
import { CognaraLine } from '../strategy/CognaraStrategyHeading';
import { CognaraLiquidationAlert } from './CognaraEstimatePanel';

export function CognaraStrategyLimitModal({ onReject, payload }: ModalProps<{ max: number }>) {
  return (
    <ModalInfo onClose={onReject} testID="CognaraStrategyLimit">
      <Result size="l">
        <CognaraFaceImage face={CognaraFace.Warning} size={64} />
        <Result.Title>{t('cognara.preview.strategyLimit.title')}</Result.Title>
        <Result.Text>{t('cognara.preview.strategyLimit.text', { count: payload.max })}</Result.Text>
      </Result>
    </ModalInfo>
  );
}

/**
 * The children are optional because the element is written without any in the components map of
 * BaseTrans, which fills in the linked words from the translated sentence.
 */
function CognaraTermsLink({ children }: { children?: ReactNode }) {
  return (
    <Text
      accessibilityRole="link"
      color="link"
      onPress={() => linkingOpenExternalUrl(`${envServer().frontend}/terms/cognara`)}
      variant="body-s"
    >
      {children}
    </Text>
  );
}

/**
 * Everything the dialog shows and sends, fixed by the caller when it opens the dialog. Nothing
 * here can be edited inside it.
 */
type ConfirmLaunchPayload = {
  budget: string;
  leverage: number;
  /**
   * The two custom flags only put a badge beside the value. They are not part of the activation
   * request.
   */
  isBudgetCustom: boolean;
  isLeverageCustom: boolean;
  /** Absent where reinvesting isn't offered. */
  isReinvest?: boolean;
  /**
   * Without fees the trading fee line is left out, and the launch itself is unaffected.
   */
  fees?: CognaraFees;
  card: CognaraCard;
  launchEstimate: CognaraEstimate | null;
  /**
   * Spread into the activation request before the other fields, so a field of the same name set
   * there would win over the one in the target.
   */
  target: CognaraLaunchTarget;
};

/**
 * Unknown counts as due: a config that hasn't loaded, or one without terms, gives true. A user who
 * never accepted counts as version 0, so with current version 3 the test is 0 < 3 and the terms
 * are due; with accepted version 3 it is 3 < 3 and they are not.
 */
function termsAreDue(config: CognaraConfig | undefined): boolean {
  const terms = config?.userTerms;
  return !terms || (terms.acceptedVersion ?? 0) < terms.currentVersion;
}

/** Launches exactly what it shows. Resolves with "unknown" when the exchange's answer got lost. */
export function CognaraConfirmLaunchModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<ConfirmLaunchPayload, 'unknown' | undefined>) {
  const {
    budget,
    card,
    fees,
    isBudgetCustom,
    isLeverageCustom,
    isReinvest,
    launchEstimate,
    leverage,
    target,
  } = payload;
  const { data: config } = useQuery(cognaraConfigQuery());
  const { data: settings } = useQuery(cognaraSettingsQuery());
  const [hasConsent, setHasConsent] = useState(false);
  // Set by a press without consent and never reset. The error also checks hasConsent, so ticking
  // the box hides it and unticking brings it back.
  const [isConsentMissed, setIsConsentMissed] = useState(false);

  // Captures one launch attempt, with null as the error for a success. The risk level is undefined
  // if the settings haven't loaded by then.
  const report = (error: unknown) =>
    cognaraCaptureStrategyCreate({
      error,
      investedAmount: budget,
      isBestOption: card.bestOption,
      leverage,
      riskLevel: settings?.riskStrategy,
      strategyId: card.id,
    });
  // Throws the error again after reporting it, so that launch stops here and never tries to
  // activate with terms that weren't accepted.
  const termsFail = (error: unknown) => {
    report(error);
    throw error;
  };
  // When the server answers 403 because the terms aren't accepted, the config held here is out of
  // date. Refetching it lets termsAreDue see the current versions on the next press. The closing
  // cognaraActionFail has to throw: a catch handler that returns normally would let launch carry
  // on, note the card as launched and report a success.
  const activationFail = async (error: unknown) => {
    report(error);
    if (cognaraErrorIs(error, CognaraErrorCode.TermsNotAccepted, 403))
      await queryInvalidate(cognaraConfigQuery());
    cognaraActionFail(error);
  };
  // The steps run strictly one after another, and an error thrown by one skips the rest. The
  // dialog is resolved from the callbacks below, not from inside the action.
  const launch = useAction(
    async () => {
      // Comes before the activation because that request can be refused for missing terms. If the
      // config is still loading, the terms are accepted anyway, as termsAreDue treats unknown as
      // due.
      if (termsAreDue(config))
        await mutationExecute(cognaraUserTermsAcceptMutation(), undefined).catch(termsFail);
      // Uses the same budget and leverage that the lines of the dialog display. An absent
      // isReinvest goes along as undefined, not as false.
      const activation = {
        ...target,
        allocatedCapital: budget,
        leverage,
        reinvestMode: isReinvest,
        strategyId: card.id,
      };
      await mutationExecute(cognaraStrategyActivateMutation(), activation).catch(activationFail);
      // Reached only after the activation went through, so a failed launch leaves no note.
      cognaraLaunchedNote(card.id);
      report(null);
    },
    {
      // A plain success resolves with undefined, and a lost answer with "unknown", so the caller
      // can tell a certain launch from one that the user has to look up.
      onDone: () => onResolve(undefined),
      onUnknown: () => onResolve('unknown'),
      whereToLook: t('cognara.confirmLaunch.whereToLook'),
    },
  );

  // Worked out on each render from the budget and leverage about to be sent, so the profit,
  // drawdown and liquidation warning belong to exactly this launch.
  const estimate = cognaraEstimateMake(card, launchEstimate, budget, leverage);
  // Draws a value for one of the lines, with a badge in front when the user chose it instead of
  // taking the suggestion.
  const marked = (text: string, isCustom: boolean) => (
    <View style={styles.marked}>
      {isCustom && <BadgeSimple Badge={BadgeDefault} text={t('cognara.confirmLaunch.custom')} />}
      <Text color="textHead">{text}</Text>
    </View>
  );
  return (
    <Modal isConfirmation onClose={onReject} testID="CognaraConfirmLaunchModal">
      <Modal.Content contentContainerStyle={styles.content}>
        <Modal.Title>
          {t('cognara.confirmLaunch.title', { name: cognaraCardName(card) })}
        </Modal.Title>
        <CognaraLine title={t('cognara.preview.budget')}>
          {marked(cognaraMoneyFormat(budget, CURRENCY_STABLE), isBudgetCustom)}
        </CognaraLine>
        <CognaraLine title={t('cognara.preview.leverage.title')}>
          {marked(formatLeverage(leverage), isLeverageCustom)}
        </CognaraLine>
        {isReinvest !== undefined && (
          <CognaraLine title={t('cognara.preview.reinvest.title')}>
            {t(isReinvest ? 'cognara.confirmLaunch.on' : 'cognara.confirmLaunch.off')}
          </CognaraLine>
        )}
        {fees && (
          <CognaraLine title={t('cognara.settings.fees.trading')}>
            {formatPercent(fees.tradingPct, { exact: true })}
          </CognaraLine>
        )}
        <CognaraDivider />
        <CognaraLine title={estimate.pnl.title}>
          {formatPercent(estimate.pnl.value, { sign: true })}
        </CognaraLine>
        <CognaraLine title={t('cognara.preview.drawdown')}>
          {formatPercent(estimate.maxDrawdownPct)}
        </CognaraLine>
        {estimate.isLiquidationRisk && <CognaraLiquidationAlert />}
        <Checkbox.Container size="l">
          <Checkbox
            onValueChange={setHasConsent}
            testID="CognaraLaunchConsent"
            valid={hasConsent || !isConsentMissed}
            value={hasConsent}
          />
          <Checkbox.Content>
            <BaseTrans
              components={{ Link: <CognaraTermsLink /> }}
              i18nKey="cognara.confirmLaunch.consent"
              variant="body-s"
            />
            {isConsentMissed && !hasConsent && (
              <Text color="conditionError" role="alert" variant="body-s">
                {t('cognara.confirmLaunch.consentMissed')}
              </Text>
            )}
          </Checkbox.Content>
        </Checkbox.Container>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          loading={launch.isPending}
          onPress={() => (hasConsent ? launch.run() : setIsConsentMissed(true))}
          testID="CognaraLaunchConfirm"
          text={t('cognara.confirmLaunch.button')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.m },
  marked: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
});
