/*
 * Presents the referral programme on the account tab: how many people were invited and verified,
 * what was earned, and the user's link to copy or share. The section loads the summary and passes
 * it on once it is there, so the inner component works on complete data. Copying and sharing both
 * report an invite to analytics through the same function. The info button explains the programme
 * and may lead to the dashboard.
 */
import { View } from 'react-native';
import { ReferralShareModal } from '#/features/referral/components/ReferralShareModal';
import { type ReferralSummary, referralQuery } from '#/features/referral/core/api/referral';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BaseBone,
  ButtonSecondary,
  ButtonSimple,
  Card,
  clipboardWrite,
  HTable,
  modalPresent,
  RADIUS,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRouteIsRegistered } from '#/shared/navigation/core/useRouteIsRegistered';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { analyticsCaptureReferralInvite } from '../../utils/analytics/analyticsCapture';
import { AnalyticsInfoModal, AnalyticsLoad, AnalyticsSectionHeader } from '../analyticsSections';
import { useAnalyticsMoneyFormat } from '../performance/AnalyticsPnLTableCell';

type CellProps = { title: string; value: string; onPress?: () => void };

function AnalyticsReferralCellItem({ title, value, onPress }: CellProps) {
  // The caller's `onPress` runs before the copy and does not wait for it. An empty value leaves
  // the clipboard as it was.
  const copy = () => {
    onPress?.();
    if (value) void clipboardWrite(value);
  };
  return (
    <View style={styles.cell}>
      <View style={styles.cellText}>
        <Text color="textHead">{title}</Text>
        <Text numberOfLines={1} variant="body-s">
          {value}
        </Text>
      </View>
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={copy}
        size="s"
        testID="Copy"
        text={t('analytics.account.referrals.copy')}
      />
    </View>
  );
}

/**
 * Rendered only by the loader's callback, so the summary can be taken apart without checks.
 */
function Invitation({ summary: { count, link, profit } }: { summary: ReferralSummary }) {
  const moneyFormat = useAnalyticsMoneyFormat();
  // Shared by the copy and share buttons, so either one counts as an invite. `hasRefs` looks at
  // all invited people, verified or not: a total of 0 gives false, 1 gives true.
  const inviteReport = () => analyticsCaptureReferralInvite({ hasRefs: count.total > 0 });
  // The report is sent as the share modal opens, so it counts the intent and not a completed
  // share.
  const share = () => {
    inviteReport();
    void modalPresent(ReferralShareModal, link);
  };
  // The keys complete the translation keys of the labels and set the order of the columns. The
  // ticker is passed to each label, though a text need not use it.
  const figures = {
    invited: formatNumber(count.total),
    verified: formatNumber(count.withKyc),
    earned: moneyFormat(profit),
  };
  // Without a link there is nothing to share, so the invite button is disabled.
  return (
    <>
      <HTable columns={3}>
        {Object.entries(figures).map(([name, figure]) => (
          <HTable.Cell key={name}>
            <HTable.Label>
              {t(`analytics.account.referrals.${name}`, { ticker: CURRENCY_STABLE })}
            </HTable.Label>
            <HTable.Value>{figure}</HTable.Value>
          </HTable.Cell>
        ))}
      </HTable>
      <AnalyticsReferralCellItem
        onPress={inviteReport}
        title={t('analytics.account.referrals.link')}
        value={link}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        disabled={!link}
        onPress={share}
        testID="ReferralInvite"
        text={t('analytics.account.referrals.invite')}
      />
    </>
  );
}

export function AnalyticsReferralSection() {
  const navigation = useNavigation();
  const features = useAppFeatures();
  // Checked up front because the route may not be registered; navigation is offered only if it is.
  const hasDashboard = useRouteIsRegistered('ReferralDashboard');
  const query = useQuery(referralQuery());
  const title = t('analytics.account.sections.referral');
  // The description depends on whether the KXT feature is enabled, and is chosen again on each
  // render. Without a dashboard `onPress` is undefined, so the modal gets no way onward.
  const explain = () =>
    modalPresent(AnalyticsInfoModal, {
      description: featureIsEnabled(features.kxt)
        ? t('analytics.account.referral.info.description')
        : t('analytics.account.referral.info.disabled.description'),
      onPress: hasDashboard ? () => navigation.navigate('ReferralDashboard') : undefined,
      title,
      type: 'referral',
    });
  // The loader shows the bone in place of the summary; title and info button stand outside it and
  // can be used right away.
  return (
    <Card testID="AnalyticsSection/referral">
      <AnalyticsSectionHeader onPress={explain} title={title} />
      <AnalyticsLoad bones={<BaseBone style={styles.bone} />} query={query}>
        {(summary) => <Invitation summary={summary} />}
      </AnalyticsLoad>
    </Card>
  );
}

/**
 * The text takes the free width, so a long link is cut to one line and the copy button keeps its
 * size.
 */
const styles = Styles.create({
  cell: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  cellText: { flex: 1 },
  bone: { borderRadius: RADIUS.s, height: 162 },
});
