/*
 * Lists the merchants blocked for an account and lets the user unblock them one by one. The route
 * may name a currency, by which the history gate finds the account; its ID then goes to the block
 * list query and on to the rows. The page's title and text stand in all states of that query, and
 * only the part below changes between absent, empty and filled.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSecondary,
  ButtonSimple,
  LoadAbsent,
  ResultSimple,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { CryptoCardTransactionCategoryIcon } from '../components/cryptoCardCategories';
import {
  type CryptoCardBlockedMerchant,
  cryptoCardMerchantBlockListQuery,
} from '../core/api/cryptoCardControls';
import { CryptoCardCaptureMerchantUpdateLocation } from '../core/cryptoCardCapture';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardPage } from '../dashboard/CryptoCardPage';
import { CryptoCardHistoryGate } from './CryptoCardHistoryGate';
import { useCryptoCardMerchantUnblock } from './merchantBlocking';

export function CryptoCardMerchantBlockListScreen() {
  // The route can be opened without params, in which case the gate gets no currency and chooses
  // the account without one.
  const { params } = useRoute<'CryptoCardMerchantBlockList'>();
  return (
    <CryptoCardHistoryGate currency={params?.currency}>
      {(accountId) => <BlockList accountId={accountId} />}
    </CryptoCardHistoryGate>
  );
}

function BlockList({ accountId }: { accountId: string }) {
  const query = useQuery(cryptoCardMerchantBlockListQuery({ accountId }));
  const merchants = query.data;
  // Exactly one of the three blocks below shows: no data yet or a failed load, an empty list, or
  // rows. An empty array is truthy, so the rows need the length check too, or an empty group would
  // be drawn next to the message.
  return (
    <CryptoCardPage
      text={t('cryptoCard.merchantBlockList.text')}
      title={t('cryptoCard.merchantBlockList.title')}
    >
      {!merchants && (
        <LoadAbsent height={128} query={query} title={t('cryptoCard.merchantBlockList.failed')} />
      )}
      {merchants?.length === 0 && (
        <ResultSimple
          text={t('cryptoCard.merchantBlockList.empty.text')}
          title={t('cryptoCard.merchantBlockList.empty.title')}
        />
      )}
      {merchants && merchants.length > 0 && (
        <CryptoCardSettingsGroup>
          {merchants.map((merchant) => (
            <MerchantRow key={merchant.merchantId} accountId={accountId} merchant={merchant} />
          ))}
        </CryptoCardSettingsGroup>
      )}
    </CryptoCardPage>
  );
}

/**
 * Takes the account and the merchant as one `subject` because the unblock hook wants both
 * together. Each row has its own action, so the button's loading state appears only on the
 * merchant being unblocked.
 */
function MerchantRow(subject: { accountId: string; merchant: CryptoCardBlockedMerchant }) {
  const unblock = useCryptoCardMerchantUnblock(
    subject,
    CryptoCardCaptureMerchantUpdateLocation.BlockList,
  );
  const { blockedAt, categoryLabel, name } = subject.merchant;
  // `blockedAt` is in seconds. Read as the milliseconds that JavaScript dates use, it would come
  // out a thousand times too small.
  const date = dateFormatWithMask(dateFromSeconds(blockedAt), { mask: 'D MMM YYYY' });
  return (
    <View
      style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: 10 }}
      testID="BlockedMerchant"
    >
      <CryptoCardTransactionCategoryIcon category={categoryLabel} size={20} />
      <View style={{ flex: 1 }}>
        <Text color="textHead" font="InterMedium" numberOfLines={1} variant="body-l">
          {name}
        </Text>
        <Text variant="body-s">{t('cryptoCard.merchantBlockList.since', { date })}</Text>
      </View>
      <ButtonSimple
        Button={ButtonSecondary}
        loading={unblock.isPending}
        onPress={() => unblock.run()}
        size="s"
        testID="UnblockMerchant"
        text={t('cryptoCard.merchantBlockList.unblock')}
      />
    </View>
  );
}
