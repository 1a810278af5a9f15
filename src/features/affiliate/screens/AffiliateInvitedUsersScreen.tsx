/*
 * Lists invited users page by page under a name search, a status filter and a date filter. The
 * three choices are local state; together with the campaign id from the route, if it has one, they
 * become the parameters of the query, so changing one asks for another list. The header button
 * gets the same choices except the search. Pressing a row opens that user's details by id.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { HistoryFilter, HistoryFilterContainer } from '#/features/history/components/HistoryFilter';
import { HistoryMainRow } from '#/features/history/components/HistoryMainRow';
import { HistoryFilterDate } from '#/features/history/components/historyFilters';
import { AffiliateOptionsModal } from '#/features/vipProgram/components/AffiliateOptionsModal';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  FieldInputSearch,
  modalPresent,
  Screen,
  ScreenPagedList,
  SPACE,
  Text,
  useDebouncedValue,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dayFormat } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { AffiliateUserName } from '../components/AffiliateAvatar';
import { AffiliateGate } from '../components/affiliateStates';
import {
  InvitedUserStatusBadge,
  InvitedUsersHeaderRight,
  invitedUsersFilters,
} from '../components/invitedUsersFilters';
import type { InvitedUserStatus } from '../core/affiliateEnums';
import {
  type AffiliateInvitedUser,
  affiliateInvitedUsersQuery,
} from '../core/api/affiliateInvitedUsers';
import {
  getAffiliateStatusTitle,
  statusSelectEntries,
  useWorthFormat,
} from '../utils/affiliateFormat';

function InvitedUserRow({ user }: { user: AffiliateInvitedUser }) {
  const navigation = useNavigation();
  const worthFormat = useWorthFormat();
  // Empty parts are filtered out before the join, so a user without a campaign shows just the day,
  // with no separator left over.
  return (
    <HistoryMainRow
      onPress={() =>
        navigation.navigate('AffiliateInvitedUserDetails', { invitedUser: user.externalId })
      }
      testID="InvitedUser"
    >
      <View style={{ flex: 1, gap: SPACE.xxs }}>
        <AffiliateUserName name={user.nickname} tag={user.tag} />
        <Text numberOfLines={1} variant="body-s">
          {[dayFormat(user.createdAt), user.campaign?.name].filter(Boolean).join(' · ')}
        </Text>
      </View>
      <View style={{ alignItems: 'flex-end', gap: SPACE.xxs }}>
        <Text color="textHead">{worthFormat(user.earn)}</Text>
        <View>
          <InvitedUserStatusBadge status={user.status} />
        </View>
      </View>
    </HistoryMainRow>
  );
}

/**
 * Calling `onSelect` with no argument means that no status is chosen; clearing the filter relies
 * on it.
 */
type StatusFilterProps = {
  onSelect: (status?: InvitedUserStatus) => void;
  status?: InvitedUserStatus;
};

function StatusFilter({ onSelect, status }: StatusFilterProps) {
  const title = t('affiliate.status');
  const choose = async () => {
    // Read once for each opening, so the titles shown and the index that comes back belong to the
    // same list.
    const entries = statusSelectEntries();
    // With no status chosen, `findIndex` looks for an entry whose `id` is undefined; if no entry
    // matches, the index is -1.
    const { selectedIndex } = await modalPresent(AffiliateOptionsModal, {
      options: entries.map((entry) => entry.title),
      selectedIndex: entries.findIndex(({ id }) => id === status),
      title,
    });
    // An index outside the list gives undefined, which clears the filter instead of throwing.
    onSelect(entries[selectedIndex]?.id);
  };
  // `onClearPress` is wrapped so that an argument of the press can't arrive as a status.
  return (
    <HistoryFilter
      canClear
      isActive={status !== undefined}
      label={status ? getAffiliateStatusTitle(status) : t('affiliate.invitedUsers.allStatuses')}
      onClearPress={() => onSelect()}
      onPress={choose}
      testID="StatusFilter"
      title={title}
    />
  );
}

function InvitedUsers() {
  const { name, params } = useRoute<'AffiliateInvitedUsers'>();
  const [search, setSearch] = useState('');
  const [selectedStatus, setSelectedStatus] = useState<InvitedUserStatus>();
  const [dateRange, setDateRange] = useState<DateRange>();
  // The field shows `search` at once, while the query waits until the text has been still for 300
  // ms, so there isn't a request for each letter. Trimming comes first: a space added at the end
  // changes nothing, and spaces alone count as no search.
  const nickname = useDebouncedValue(search.trim(), 300);
  // One object feeds the list and the header button, which keeps both on the same campaign, status
  // and range.
  const choice = { campaignId: params?.campaignId, dateRange, selectedStatus };
  const users = useQueryInfinite(
    affiliateInvitedUsersQuery({ ...invitedUsersFilters(choice), nickname }),
  );
  useNavigationOptions(useNavigation(), {
    headerRight: () => <InvitedUsersHeaderRight {...choice} />,
  });

  // Tells a filter that matches nobody from a list that has nobody in it. The route's campaign
  // doesn't count as a filter, so a campaign without users gets the 'empty' text. The delayed
  // nickname is tested, not the raw search, because the list was asked for with that one.
  const empty = nickname || selectedStatus || dateRange ? 'noMatch' : 'empty';
  return (
    <Screen testID={name}>
      <ScreenPagedList
        empty={{
          title: t(`affiliate.invitedUsers.${empty}.title`),
          text: t(`affiliate.invitedUsers.${empty}.text`),
        }}
        keyExtractor={({ externalId }) => externalId}
        ListHeaderComponent={
          <View style={{ gap: SPACE.m, paddingBottom: SPACE.s }}>
            <Text.Heading>{t('affiliate.invitedUsers.title')}</Text.Heading>
            <FieldInputSearch
              onChangeText={setSearch}
              placeholder={t('affiliate.invitedUsers.search')}
              value={search}
            />
            <HistoryFilterContainer>
              <StatusFilter onSelect={setSelectedStatus} status={selectedStatus} />
              <HistoryFilterDate date={dateRange} onDateSelect={setDateRange} />
            </HistoryFilterContainer>
          </View>
        }
        query={users}
        renderItem={({ item }) => <InvitedUserRow user={item} />}
      />
    </Screen>
  );
}

/** Whom one campaign has brought, or all of them. */
export function AffiliateInvitedUsersScreen() {
  // The hooks live in the inner component, so the list is queried only if the gate renders its
  // children.
  return (
    <AffiliateGate>
      <InvitedUsers />
    </AffiliateGate>
  );
}
