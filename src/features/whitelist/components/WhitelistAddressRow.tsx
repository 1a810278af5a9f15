/*
 * Draws a whitelisted address with its currency icon, its description and a button that opens the
 * delete confirmation. The row removes nothing itself: it passes the address to
 * WhitelistDeleteConfirmModal, which does the request.
 */
import Trash from 'lucide-react-native/icons/trash-2';
import { View } from 'react-native';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonIcon,
  ButtonPlainSecondary,
  CurrencyIcon,
  modalPresent,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { WhitelistAddress } from '../core/api/whitelist';
import { WhitelistDeleteConfirmModal } from './WhitelistDeleteConfirmModal';

/**
 * Without isLocked the row can be removed; with it the button isn't drawn at all.
 */
type WhitelistAddressRowProps = { address: WhitelistAddress; isLocked?: boolean };

/** One address, in full: nobody could compare a shortened one. */
export function WhitelistAddressRow({ address, isLocked }: WhitelistAddressRowProps) {
  const styles = useStyles(sheet);
  const { data: currency } = useCurrencyMeta(address.ticker);
  // An empty description is filtered out along with its separator: 'BTC' with 'Savings' gives "BTC
  // · Savings", and without one just "BTC". The icon's url stays undefined until the currency's
  // data is there.
  return (
    <View style={styles.row} testID="WhitelistAddress">
      <CurrencyIcon recyclingKey={address.ticker} size={36} url={currency?.image} />
      <View style={styles.texts}>
        <Text color="textHead" font="InterMedium" numberOfLines={1}>
          {[address.ticker, address.description].filter(Boolean).join(' · ')}
        </Text>
        <Text variant="body-s">{address.address}</Text>
      </View>
      {!isLocked && (
        <ButtonIcon
          accessibilityLabel={t('whitelist.remove.label', { address: address.address })}
          Button={ButtonPlainSecondary}
          Icon={Trash}
          onPress={() => modalPresent(WhitelistDeleteConfirmModal, { address })}
          testID="WhitelistAddressRemove"
        />
      )}
    </View>
  );
}

/**
 * With flex 1 the texts take the width left by the icon and the button, so a long address wraps
 * there instead of pushing the button out.
 */
const sheet = Styles.create(({ theme }) => ({
  row: {
    alignItems: 'center',
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    paddingVertical: SPACE.m,
  },
  texts: { flex: 1, gap: SPACE.xxs },
}));
