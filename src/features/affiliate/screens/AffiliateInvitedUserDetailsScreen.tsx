/*
 * Shows one invited user: name and status, earnings and volume, the campaign if there is one, and
 * the days of the milestones. The route carries the user's id, the query turns it into a record,
 * and `Details` only formats what it is given. Without data the absent state gets the query
 * instead.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Row, RowSimple, Screen, SPACE, Text } from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dayFormat } from '#/shared/time/dateFormat';
import { AffiliateUserName } from '../components/AffiliateAvatar';
import { AffiliateGate, AffiliateScreenAbsent } from '../components/affiliateStates';
import { GridRowItem } from '../components/GridRowItem';
import { InvitedUserStatusBadge } from '../components/invitedUsersFilters';
import { Line } from '../components/Line';
import {
  type AffiliateInvitedUser,
  affiliateInvitedUserDetailsQuery,
} from '../core/api/affiliateInvitedUsers';
import { useWorthFormat } from '../utils/affiliateFormat';

/**
 * Each name is used twice: as the field that holds the time and as the end of a translation key.
 * `as const` keeps the names literal, so both uses are type-checked. The rows follow this order.
 */
const MILESTONES = [
  'createdAt',
  'verifiedAt',
  'firstDepositAt',
  'firstTradeAt',
  'lastTradeAt',
] as const;

function Details({ user }: { user: AffiliateInvitedUser }) {
  const worthFormat = useWorthFormat();
  // Undefined, null and 0 all count as not reached and give the missing mark, so a 0 is not
  // formatted as a date.
  const dayOf = (seconds?: number | null) => (seconds ? dayFormat(seconds) : FORMAT_MISSING);
  // The anonymous note needs a nickname that is exactly null; an undefined one doesn't bring it
  // up. A user without a campaign gets no campaign rows at all, whereas a milestone not yet
  // reached keeps its row.
  return (
    <Screen testID="AffiliateInvitedUserDetails">
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }} withRefresh>
        <View style={{ alignItems: 'flex-start', gap: SPACE.s, marginBottom: SPACE.s }}>
          <AffiliateUserName name={user.nickname} size="l" tag={user.tag} />
          <InvitedUserStatusBadge status={user.status} />
          {user.nickname === null && <Text>{t('affiliate.invitedUsers.anonymous')}</Text>}
        </View>
        <Line gap={SPACE.s}>
          <GridRowItem label={t('affiliate.earned')} value={worthFormat(user.earn)} />
          <GridRowItem
            label={t('affiliate.profile.levels.table.volume')}
            value={worthFormat(user.tradingVolume)}
          />
        </Line>
        {user.campaign && (
          <Row.Container>
            <RowSimple text={user.campaign.name} title={t('affiliate.invitedUsers.campaign')} />
            <RowSimple
              text={t(`affiliate.campaign.status.${user.campaign.status}`)}
              title={t('affiliate.invitedUsers.campaignStatus')}
            />
          </Row.Container>
        )}
        <Row.Container>
          {MILESTONES.map((each) => (
            <RowSimple
              key={each}
              text={dayOf(user[each])}
              title={t(`affiliate.invitedUsers.milestone.${each}`)}
            />
          ))}
        </Row.Container>
      </Screen.Content>
    </Screen>
  );
}

/** How far one invited user has come, and what they have brought in. */
export function AffiliateInvitedUserDetailsScreen() {
  const { invitedUser } = useRoute<'AffiliateInvitedUserDetails'>().params;
  const query = useQuery(affiliateInvitedUserDetailsQuery({ invitedUser }));
  // Only `data` is asked for, so a record the query still holds stays on screen even if a later
  // fetch fails.
  return (
    <AffiliateGate>
      {query.data ? <Details user={query.data} /> : <AffiliateScreenAbsent query={query} />}
    </AffiliateGate>
  );
}
