/*
 * Draws the parts of the credit line screen that show its risk and its price. The scale section
 * feeds the loan's ratios through institutionalLoanLtvScale into a gauge and lists the two danger
 * levels under it. The funding section shows the terms, with a second block for loans whose rate
 * depends on trading volume. Each of its headings opens a modal that explains the block. The
 * sections fetch no loan themselves: it comes in as a prop, and optional fields that are missing
 * leave their rows out.
 */
import { View } from 'react-native';
import { GAUGE_YELLOW, RiskScoreChart } from '#/features/borrow/components/RiskScoreChart';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonInfo,
  ButtonPlainSecondary,
  type Color,
  Icon,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Row,
  RowSimple,
  SPACE,
  Styles,
  SvgDot,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import {
  type InstitutionalLoanCreditLine,
  InstitutionalLoanFundingType,
} from '../core/institutionalLoan';
import { institutionalLoanLtvScale } from '../core/ltvScale';

type LoanProps = { loan: InstitutionalLoanCreditLine };

/**
 * A coloured dot with its name, which ties a level in the list to the colour of its zone on the
 * gauge.
 */
function InstitutionalLoanIndicator({ color, text }: { color: Color; text: string }) {
  return (
    <View style={styles.indicator}>
      <Icon color={color} Icon={SvgDot} size={8} />
      <Text>{text}</Text>
    </View>
  );
}

/**
 * The loan is optional here, unlike in the funding section: without it the gauge is still drawn,
 * from the default scale, and the two level rows are left out.
 */
export function InstitutionalLoanLtvScaleSection({ loan }: Partial<LoanProps>) {
  // `level` is a fraction in a string, such as '0.7' for 70 percent, so it goes to the formatter
  // as it is, without a multiplication by 100.
  const levelRender = (color: Color, name: string, level: string) => (
    <Row>
      <InstitutionalLoanIndicator color={color} text={name} />
      <Text color="textHead">{formatRatioAsPercent(level)}</Text>
    </Row>
  );
  return (
    <Row.Container style={styles.scale} testID="InstitutionalLoanLtvScale">
      <RiskScoreChart
        marginFraction={institutionalLoanLtvScale(loan)}
        title={t('screen.institutionalLoan.ltv')}
      />
      {loan && (
        <>
          {levelRender(GAUGE_YELLOW, t('screen.institutionalLoan.marginCall'), loan.marginCallLTV)}
          {levelRender('accentRed', t('screen.institutionalLoan.liquidation'), loan.liquidationLTV)}
        </>
      )}
    </Row.Container>
  );
}

/**
 * `topic` is a part of the translation keys: 'kpiModal' reads
 * screen.institutionalLoan.kpiModal.title and .description. A new topic needs both texts.
 */
type ExplanationProps = { onClose: () => void; testID: string; topic: 'fundingModal' | 'kpiModal' };

/**
 * Everything but the topic, so `onClose` and `testID`, passes straight on to ModalInfo.
 */
function Explanation({ topic, ...modal }: ExplanationProps) {
  return (
    <ModalInfo
      {...modal}
      text={t(`screen.institutionalLoan.${topic}.description`)}
      title={t(`screen.institutionalLoan.${topic}.title`)}
    />
  );
}

/**
 * There is nothing to answer in this modal, so closing it counts as a rejection and `onResolve`
 * isn't used.
 */
function InstitutionalLoanFundingModal({ onReject }: ModalProps) {
  return (
    <Explanation onClose={onReject} testID="InstitutionalLoanFundingModal" topic="fundingModal" />
  );
}

function InstitutionalLoanKpiModal({ onReject }: ModalProps) {
  return <Explanation onClose={onReject} testID="InstitutionalLoanKpiModal" topic="kpiModal" />;
}

/**
 * `Explained` is typed after one of the two modals; the other fits because it takes the same
 * props.
 */
type HeadingProps = { Explained: typeof InstitutionalLoanKpiModal; testID: string; title: string };

/**
 * Takes the modal as a component and presents it only on a press, with undefined as its payload
 * since the texts are fixed by the topic.
 */
function Heading({ Explained, testID, title }: HeadingProps) {
  return (
    <Row>
      <Text.Heading variant="h4">{title}</Text.Heading>
      <ButtonInfo
        Button={ButtonPlainSecondary}
        onPress={() => modalPresent(Explained, undefined)}
        testID={testID}
      />
    </Row>
  );
}

/** What the credit line costs, and the trading that makes it cheaper. */
export function InstitutionalLoanFundingSection({ loan }: LoanProps) {
  // Hides only the customer's own traded volume below; the target and the rates are terms of the
  // loan and stay readable.
  const { maybeHide } = useBalanceHidden();
  const { fundingPeriodDays: days, fundingRate, fundingType, fundingVolumeSource, kpi } = loan;
  // Shared by the normal rate and the KPI rate, so both are told for the same period. With 30 days
  // the text names the rate and the 30 days; without a period, or with 0, the bare percentage is
  // shown. Four digits of precision are asked for, as funding rates can be small.
  const rateText = (fraction: string) => {
    const rate = formatRatioAsPercent(fraction, { prec: 4 });
    return days ? t('screen.institutionalLoan.ratePerPeriod', { days, rate }) : rate;
  };
  return (
    <>
      <Row.Container>
        <Heading
          Explained={InstitutionalLoanFundingModal}
          testID="InstitutionalLoan/fundingInfo"
          title={t('screen.institutionalLoan.fundingModal.title')}
        />
        <RowSimple
          text={t(`screen.institutionalLoan.fundingType.${fundingType}`)}
          title={t('screen.institutionalLoan.type')}
        />
        {fundingRate && (
          <RowSimple text={rateText(fundingRate)} title={t('screen.institutionalLoan.rate')} />
        )}
        {loan.nextFundingAt && (
          <RowSimple
            text={dateFormatSeconds(loan.nextFundingAt)}
            title={t('screen.institutionalLoan.next')}
          />
        )}
      </Row.Container>
      {fundingType === InstitutionalLoanFundingType.KpiBased && (
        <Row.Container>
          <Heading
            Explained={InstitutionalLoanKpiModal}
            testID="InstitutionalLoan/kpiInfo"
            title={t('screen.institutionalLoan.kpiModal.title')}
          />
          <RowSimple
            text={t(`screen.institutionalLoan.volumeSource.${fundingVolumeSource}`)}
            title={t('screen.institutionalLoan.counts')}
          />
          {kpi && (
            <>
              <RowSimple
                text={maybeHide(formatMoney(kpi.volume, CURRENCY_STABLE))}
                title={t('screen.institutionalLoan.volume')}
              />
              <RowSimple
                text={formatMoney(kpi.target, CURRENCY_STABLE)}
                title={t('screen.institutionalLoan.target')}
              />
              <RowSimple
                text={rateText(kpi.fundingRate)}
                title={t('screen.institutionalLoan.kpiRate')}
              />
            </>
          )}
        </Row.Container>
      )}
    </>
  );
}

const styles = Styles.create({
  scale: { paddingTop: SPACE.l },
  indicator: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
});
