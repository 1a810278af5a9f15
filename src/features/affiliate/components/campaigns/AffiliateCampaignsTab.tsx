/*
 * Lists the affiliate's campaigns with a search and a status filter, under a card for the primary
 * one. Search text and filter are local state; they feed the paged query, whose pages
 * ScreenPagedList renders as cards. The primary campaign comes from a query of its own, so neither
 * search nor filter affects it. A tap on a card opens its details, and the button below the list
 * starts a new campaign.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { type Ref, useState } from 'react';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  ButtonSimple,
  Card,
  FieldInputSearch,
  HTable,
  LoadAbsent,
  Pressable,
  Screen,
  ScreenPagedList,
  SPACE,
  TabsSimple,
  Text,
  useDebouncedValue,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AffiliateCampaignStatus } from '../../core/affiliateEnums';
import { AffiliateTabsOnboardingStep } from '../../core/affiliateOnboarding';
import {
  type AffiliateCampaign,
  affiliateCampaignsQuery,
  affiliatePrimaryCampaignQuery,
} from '../../core/api/affiliateCampaigns';
import { shareFormat, useWorthFormat } from '../../utils/affiliateFormat';
import { AffiliateTabsOnboardingView } from '../affiliateTours';
import { Line } from '../Line';
import { CampaignBadges, Figure } from './CampaignBadges';

/**
 * Tabs appear in this order. 'all' is not a campaign status and has to be turned into undefined
 * before it goes to the query.
 */
const FILTERS = ['all', AffiliateCampaignStatus.Active, AffiliateCampaignStatus.Paused] as const;
/**
 * Height given to LoadAbsent where the primary card will be. It is a fixed number, so it needs
 * adjusting by hand if the card's layout changes.
 */
const CARD_HEIGHT = 108;

/**
 * Used for the primary campaign and for the list's items alike. The details screen is opened by
 * externalId, passed as campaignId. Figures without a value leave out their cell, so a card may
 * show fewer than three.
 */
function CampaignCard({ campaign }: { campaign: AffiliateCampaign }) {
  const navigation = useNavigation();
  const worthFormat = useWorthFormat();
  const { bonus, discount, earned, externalId, invitedCount, name } = campaign;
  return (
    <Pressable
      onPress={() => navigation.navigate('AffiliateCampaignDetails', { campaignId: externalId })}
      testID={`Campaign/${name}`}
    >
      <Card>
        <Line isSpread>
          <Text numberOfLines={1} variant="h4">
            {name}
          </Text>
          <CampaignBadges campaign={campaign} />
        </Line>
        <HTable columns={3}>
          <Figure
            label={t('affiliate.campaign.split')}
            value={`${shareFormat(bonus)} / ${shareFormat(discount)}`}
          />
          <Figure label={t('affiliate.campaign.users')} value={formatNumber(invitedCount)} />
          <Figure label={t('affiliate.earned')} value={worthFormat(earned)} />
        </HTable>
      </Card>
    </Pressable>
  );
}

/**
 * Data comes first: LoadAbsent stands in only while there is none, and takes the query to show its
 * state. The onboarding wrapper stays around both, so its step has something to point at before
 * the campaign loads.
 */
function PrimaryCampaign() {
  const primary = useQuery(affiliatePrimaryCampaignQuery());
  return (
    <AffiliateTabsOnboardingView step={AffiliateTabsOnboardingStep.FirstProgram}>
      {primary.data ? (
        <CampaignCard campaign={primary.data} />
      ) : (
        <LoadAbsent height={CARD_HEIGHT} query={primary} title={t('affiliate.failed.campaign')} />
      )}
    </AffiliateTabsOnboardingView>
  );
}

function AffiliateCampaignCreateActionSection() {
  const navigation = useNavigation();
  return (
    <Screen.ButtonContainer backgroundColor="bgLayer1">
      <ButtonSimple
        onPress={() => navigation.navigate('AffiliateNewCampaign')}
        testID="CreateNewCampaign"
        text={t('affiliate.campaign.createNewCampaign')}
      />
    </Screen.ButtonContainer>
  );
}

export function AffiliateCampaignsTab({
  listRef,
}: {
  /**
   * Handed on to the list, so the parent can control its scrolling.
   */
  listRef: Ref<FlashListRef<AffiliateCampaign>>;
}) {
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<(typeof FILTERS)[number]>('all');
  // The query sees the trimmed text once typing has paused for 300 ms, so a trailing space starts
  // no new search. The input itself keeps using `search`, otherwise typing would lag.
  const name = useDebouncedValue(search.trim(), 300);
  // Undefined means no restriction by status.
  const status = filter === 'all' ? undefined : filter;
  const campaigns = useQueryInfinite(affiliateCampaignsQuery({ name, status }));
  // An empty list means two things: nothing matches the search or filter, or there are no
  // campaigns at all. The debounced name is used rather than the typed text, so the message fits
  // the query whose result is shown. The header below is passed as an element, not as an inline
  // component, which would be a new type on each render and would remount the search input, losing
  // its focus.
  const empty = name || status ? 'noMatch' : 'empty';
  return (
    <Screen>
      <ScreenPagedList
        empty={{
          title: t(`affiliate.campaign.${empty}.title`),
          text: t(`affiliate.campaign.${empty}.text`),
        }}
        keyExtractor={({ externalId }) => externalId}
        ListHeaderComponent={
          <View style={{ gap: SPACE.m, paddingBottom: SPACE.m }}>
            <PrimaryCampaign />
            <Text style={{ marginTop: SPACE.s }} variant="h3">
              {t('affiliate.campaign.others')}
            </Text>
            <FieldInputSearch
              onChangeText={setSearch}
              placeholder={t('affiliate.campaign.search')}
              testID="CampaignSearch"
              value={search}
            />
            <TabsSimple
              onValueChange={setFilter}
              selectedValue={filter}
              tabTestID="CampaignFilter"
              titleOf={(each) => t(`affiliate.campaign.status.${each}`)}
              values={FILTERS}
            />
          </View>
        }
        query={campaigns}
        renderItem={({ item }) => (
          <View style={{ paddingBottom: SPACE.s }}>
            <CampaignCard campaign={item} />
          </View>
        )}
        scrollRef={listRef}
      />
      <AffiliateCampaignCreateActionSection />
    </Screen>
  );
}
