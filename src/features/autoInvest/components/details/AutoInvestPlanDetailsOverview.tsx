/*
 * Shows how a plan is doing and offers to share or deactivate it. Figures are formatted first,
 * hidden where the user hides balances, and then laid out as rows above the price chart and the
 * plan's settings. The share button opens a modal, while deactivation is handed to its own button
 * together with the text already prepared here.
 */
import Share2 from 'lucide-react-native/icons/share-2';
import { View } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonIcon,
  modalLazy,
  modalPresent,
  Row,
  RowSimple,
  Screen,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatRate } from '#/shared/localization/formatRate';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { RunningTime } from '#/shared/time/RunningTime';
import { type AutoInvestPlan, autoInvestPlanIsOver } from '../../core/api/autoInvestPlans';
import { AutoInvestPlanStatus } from '../../core/autoInvestEnums';
import { autoInvestPlanParams } from '../../core/autoInvestPlanParams';
import { investPnlFormat } from '../../utils/autoInvestFormat';
import { AutoInvestParamRows } from '../form/planModals';
import { InvestPercentBadge } from '../InvestFigures';
import { AutoInvestChart } from './AutoInvestChart';
import { AutoInvestDeactivateButton } from './planStatus';

/**
 * The modal's module comes through a dynamic import instead of being loaded together with this
 * screen.
 */
const AutoInvestShareModal = modalLazy(() =>
  import('./AutoInvestShareModal').then((m) => m.AutoInvestShareModal),
);

/** A plan's figures, its chart and its settings. */
export function AutoInvestPlanDetailsOverview({ plan }: { plan: AutoInvestPlan }) {
  const { maybeHide } = useBalanceHidden();
  // May be absent, in which case the settings at the bottom are left out while the figures above
  // them still show.
  const params = autoInvestPlanParams(plan);
  const giveCurrency = params?.giveCurrency ?? '';
  // This same text goes on to the deactivation sheet, so a hidden balance stays hidden there as
  // well.
  const pnl = maybeHide(investPnlFormat(plan.pnl));
  // A plan that isn't active gets null here whatever `nextPurchaseAt` holds, and so loses the row.
  const next = plan.status === AutoInvestPlanStatus.Active ? plan.nextPurchaseAt : null;
  // The order of the keys is the order on screen, and each key also ends the row's translation key
  // and test ID. A falsy value drops its row. Amounts of money pass through `maybeHide`; the
  // average price, the count and the times stay readable.
  const rows = {
    invested: maybeHide(formatMoney(plan.invested, giveCurrency)),
    bought: maybeHide(formatMoney(plan.received, plan.receiveCurrency)),
    averagePrice: formatRate(plan.averageRate, giveCurrency),
    purchases: formatNumber(plan.purchaseCount),
    nextPurchase: next && dateFormatSeconds(next),
    runningTime: <RunningTime end={plan.deactivatedAt} start={plan.createdAt} />,
  };

  // Sharing is offered once the plan has bought something, and deactivation as long as the plan
  // isn't over. `deactivatedAt` switches the result's title to the final wording.
  return (
    <Screen.Content contentContainerStyle={styles.content} withRefresh>
      <Row.Container>
        <Row>
          <View style={styles.result}>
            <Text>
              {t(plan.deactivatedAt ? 'autoInvest.plans.pnlFinal' : 'autoInvest.plans.pnl')}
            </Text>
            <View style={styles.pnl}>
              <Text variant="accent">{pnl}</Text>
              <InvestPercentBadge percent={plan.pnlPerc} />
            </View>
          </View>
          {plan.purchaseCount !== 0 && (
            <ButtonIcon
              accessibilityLabel={t('autoInvest.planDetails.share')}
              Icon={Share2}
              onPress={() => modalPresent(AutoInvestShareModal, { plan })}
              testID="Share"
            />
          )}
        </Row>
        {Object.entries(rows).map(
          ([name, text]) =>
            !!text && (
              <RowSimple
                key={name}
                testID={`AutoInvest/${name}`}
                text={text}
                title={t(`autoInvest.planDetails.${name}`)}
              />
            ),
        )}
      </Row.Container>
      <AutoInvestChart plan={plan} />
      {params && (
        <Row.Container>
          <AutoInvestParamRows isMaskable params={params} />
        </Row.Container>
      )}
      {!autoInvestPlanIsOver(plan) && <AutoInvestDeactivateButton plan={plan} pnl={pnl} />}
    </Screen.Content>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.m, paddingTop: 0 },
  result: { flex: 1 },
  pnl: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
});
