/*
 * Lists the card payments that still wait for an answer, one row each, and opens the approval
 * screen for the one that is pressed.
 */
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { cryptoCard3DSListQuery } from '../core/api/cryptoCard3DS';
import { CryptoCardDashboardSettingsCell } from '../dashboard/CryptoCardDashboardSettingsCell';
import { cryptoCard3DSIsPending } from './useCryptoCardPending3DS';

/** The way back to requests that were left unanswered. Shows what the screen's polling has found. */
export function CryptoCard3DSPendingRows() {
  const navigation = useNavigation();
  // With `enabled: false` this reads the shared cache and rerenders when it changes, but doesn't
  // start a request itself. Something else has to fetch the same query, or no rows appear.
  const { data: requests } = useQuery(cryptoCard3DSListQuery(), { enabled: false });
  // Until a list is cached this is undefined, and nothing is drawn.
  return requests
    ?.filter(cryptoCard3DSIsPending)
    .map(({ id, merchantName }) => (
      <CryptoCardDashboardSettingsCell
        key={id}
        Icon={ShieldCheck}
        onPress={() => navigation.navigate('CryptoCard3DS', { id })}
        testID="CryptoCard3DSPending"
        text={t('cryptoCard.3ds.waiting')}
        title={merchantName ?? FORMAT_MISSING}
      />
    ));
}
