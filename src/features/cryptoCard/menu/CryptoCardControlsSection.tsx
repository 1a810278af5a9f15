/*
 * Draws the group of menu cells that lead to a card's limits, security and phone wallet screens.
 * The shared menu cell derives its texts and test id from one name, and other menu groups reuse
 * it. Each press hands over only the card's id, so the screen that opens has to find the card
 * again.
 */
import Gauge from 'lucide-react-native/icons/gauge';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import SmartphoneNfc from 'lucide-react-native/icons/smartphone-nfc';
import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import type { IconDrawing } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { CryptoCardRecord } from '../core/api/cryptoCards';
import { cryptoCardProviderSupportsProvisioning } from '../core/cryptoCardProviders';
import { cryptoCardCanProvision } from '../core/cryptoCardProvisioning';
import {
  CryptoCardDashboardSettingsCell,
  CryptoCardSettingsGroup,
} from '../dashboard/CryptoCardDashboardSettingsCell';

type MenuCellProps = { Icon: IconDrawing; name: string; onPress: () => void };

/**
 * `name` must match an entry under `cryptoCard.dashboard.menu` that has both `text` and `title`.
 * For "limits" the test id becomes `Setting/limits`. The icon and the press handler pass through
 * unchanged.
 */
export function CryptoCardMenuCell({ name, ...props }: MenuCellProps) {
  return (
    <CryptoCardDashboardSettingsCell
      {...props}
      testID={`Setting/${name}`}
      text={t(`cryptoCard.dashboard.menu.${name}.text`)}
      title={t(`cryptoCard.dashboard.menu.${name}.title`)}
    />
  );
}

type SectionProps = { card: CryptoCardRecord; provider: CryptoCardAccountProvider };

/** What a card may be used for, and how much it may spend. */
export function CryptoCardControlsSection({ card, provider }: SectionProps) {
  const { navigate } = useNavigation();
  const cardId = card.id;
  // The wallet cell needs two agreements, the provider's and the card's own. The wallet screen
  // repeats both checks, so a change to the condition belongs in both places.
  return (
    <CryptoCardSettingsGroup>
      <CryptoCardMenuCell
        Icon={Gauge}
        name="limits"
        onPress={() => navigate('CryptoCardAccountLimits', { cardId })}
      />
      <CryptoCardMenuCell
        Icon={ShieldCheck}
        name="security"
        onPress={() => navigate('CryptoCardSecurity', { cardId })}
      />
      {cryptoCardProviderSupportsProvisioning(provider) && cryptoCardCanProvision(card, null) && (
        <CryptoCardMenuCell
          Icon={SmartphoneNfc}
          name="wallet"
          onPress={() => navigate('CryptoCardWalletExtension', { cardId })}
        />
      )}
    </CryptoCardSettingsGroup>
  );
}
